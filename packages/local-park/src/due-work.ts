import type { Park } from './park';

const LOOK_EVERY_MS = 1000;

/** Lets each area do what has fallen due by the park's clock. */
export function runDueWork(park: Park) {
  for (const area of park.areas) area.dueWork?.(park);
}

/** In a park that lives in real time; in tests the `clock` control sets the work off. */
export function keepRunningDueWork(park: Park) {
  setInterval(() => runDueWork(park), LOOK_EVERY_MS).unref();
}
