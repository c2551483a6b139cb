/*
 * Keeps each park's waits and sends an event to staff and to the rider whenever one is added or
 * ended. Records are flagged as over and not removed, so code that wants current waits goes
 * through openWaits or waitsOf.
 */
import type { WaitlistItem } from '@tavo/contract/schemas/waitlist';
import { BIKE_VARIANTS } from '@tavo/domain/bikes';
import { shortModelName } from '@tavo/domain/model-cards';
import { ownRecords } from '../../area';
import type { Park } from '../../park';
import { toRider, toStaff } from '../../telling/events';

export interface Wait extends WaitlistItem {
  riderId: string;
  /** Withdrawn, or the rider was told of a bike. It stays: the trend counts it. */
  isOver: boolean;
}

/**
 * Falls back to the line's own id when no variant belongs to it.
 */
export const lineName = (line: Wait['modelId']) =>
  shortModelName(BIKE_VARIANTS.find((one) => one.line === line)?.name ?? line);

export const waits = ownRecords<Wait[]>(() => []);

/**
 * A new array of the same objects, so a wait found here can be handed to endWait, even in the
 * middle of a loop.
 */
export const openWaits = (park: Park) => waits(park).filter(({ isOver }) => !isOver);

export const waitsOf = (park: Park, riderId: string) =>
  openWaits(park).filter((wait) => wait.riderId === riderId);

export function addWait(park: Park, riderId: string, modelId: Wait['modelId']): Wait {
  const wait = { riderId, modelId, createdAt: park.clock.now(), isOver: false };
  waits(park).push(wait);
  tellOfWait(park, wait);
  return wait;
}

export function endWait(park: Park, wait: Wait) {
  wait.isOver = true;
  tellOfWait(park, wait);
}

function tellOfWait(park: Park, { riderId }: Wait) {
  park.events.send(toStaff, 'waitlist.updated');
  park.events.send(toRider(riderId), 'waitlist.updated');
}
