import { daysAgo } from '../../cast/histories';
import type { Park } from '../../park';
import { addWait, type Wait, endWait } from './records';

/** Two lines wanted over weeks; the list for the sold-out U2 is longer than a page. */
export function seedWaits(park: Park) {
  const crowd = park.accounts.riders().filter(({ phone }) => phone.startsWith('923'));

  function seedLine(line: Wait['modelId'], riders: typeof crowd, daysApart: number) {
    riders.forEach(({ id, rider }, index) => {
      const at = Math.max(daysAgo(park, 1 + Math.floor(index / 2) * daysApart), rider.clientSince);
      const wait = park.clock.asOf(at, () => addWait(park, id, line));
      if (index % 9 === 4) endWait(park, wait);
    });
  }
  seedLine('u2', crowd.slice(20, 47), 3);
  seedLine('u9', crowd.slice(47, 53), 9);
}
