import { HOUR_MS, MINUTE_MS, nskDaysBetween } from '@tavo/domain/park-time';
import { useEffect, useReducer, useSyncExternalStore } from 'react';
import { appState } from '@/platform/app-state/app-state';
import { parkClock, parkJustNow, parkNow } from './park-now';

/**
 * Calls `tick` whenever `periodMs` has passed by the park's time, so that minutes and days begin on
 * time, and as soon as the user is back; gives back the way to stop.
 */
function followTime(periodMs: number, tick: () => void): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const wait = () => (timer = setTimeout(tickOn, periodMs - (parkNow() % periodMs)));
  function tickOn() {
    clearTimeout(timer);
    wait();
    tick();
  }
  wait();
  const stopClock = parkClock.onSet(tickOn);
  const stopReturns = appState.subscribe((status) => status === 'active' && tickOn());
  return () => {
    clearTimeout(timer);
    stopClock();
    stopReturns();
  };
}

/** The park's time; renders the component anew whenever `periodMs` has passed. */
export function useNow(periodMs: number): number {
  const [, tick] = useReducer((ticks: number) => ticks + 1, 0);
  useEffect(() => followTime(periodMs, tick), [periodMs]);
  // The last tick's time would lag behind a moment that an answer has just set.
  return parkNow();
}

const followers = new Set<() => void>();
let stopFollowing = () => {};

/** Tells all at once: a screen and its parts are drawn, and load, only once for a new day. */
function everyMinute(tick: () => void): () => void {
  if (followers.size === 0) {
    stopFollowing = followTime(MINUTE_MS, () => followers.forEach((follower) => follower()));
  }
  followers.add(tick);
  return () => {
    followers.delete(tick);
    if (followers.size === 0) stopFollowing();
  };
}

/** For words like "today" in the device's time; renders the component anew once they are over. */
export function useToday(): Date {
  useSyncExternalStore(everyMinute, () => new Date(parkNow()).toDateString());
  return new Date(parkNow());
}

/** The park's days so far: part of every `useLiveTick`. */
export const useParkDay = (): number =>
  useSyncExternalStore(everyMinute, () => nskDaysBetween(0, parkJustNow()));

/** The park's hours so far: a `tick` for loads of what depends on opening hours. */
export const useParkHour = (): number =>
  useSyncExternalStore(everyMinute, () => Math.floor(parkJustNow() / HOUR_MS));
