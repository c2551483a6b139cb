import type { WaitlistItem } from '@tavo/contract/schemas/waitlist';
import { ownRecords } from '../../area';
import type { Park } from '../../park';
import { toRider, toStaff } from '../../telling/events';

export interface Wait extends WaitlistItem {
  riderId: string;
  /** A withdrawn wait stays: the trend counts it. */
  isWithdrawn: boolean;
}

export const waits = ownRecords<Wait[]>(() => []);

export const openWaits = (park: Park) => waits(park).filter(({ isWithdrawn }) => !isWithdrawn);

export const waitsOf = (park: Park, riderId: string) =>
  openWaits(park).filter((wait) => wait.riderId === riderId);

export function addWait(park: Park, riderId: string, modelId: Wait['modelId']): Wait {
  const wait = { riderId, modelId, createdAt: park.clock.now(), isWithdrawn: false };
  waits(park).push(wait);
  tellOfWait(park, wait);
  return wait;
}

export function withdrawWait(park: Park, wait: Wait) {
  wait.isWithdrawn = true;
  tellOfWait(park, wait);
}

function tellOfWait(park: Park, { riderId }: Wait) {
  park.events.send(toStaff, 'waitlist.updated');
  park.events.send(toRider(riderId), 'waitlist.updated');
}
