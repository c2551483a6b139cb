/*
 * Keeps the park's broadcasts and takes each from scheduled to sent or cancelled. createBroadcast
 * stores a record for each send and then runs sendDueBroadcasts, the same pass that the area
 * offers as its due work. Recipients are chosen when a broadcast is sent, not when it is created.
 * The notices point back to it by ref, which is how noticesOf finds them.
 */
import { randomUUID } from 'node:crypto';
import type { AdminBroadcast } from '@tavo/contract/schemas/broadcasts';
import type { BroadcastInputV2 } from '@tavo/domain/broadcasts';
import { HOUR_MS } from '@tavo/domain/park-time';
import { ownRecords } from '../../area';
import type { Park } from '../../park';
import { toStaff } from '../../telling/events';
import { notifyRider } from '../../telling/notifications';
import { type Addressing, recipientsOf } from './audiences';

export type Broadcast = AdminBroadcast & Addressing;

/** The latest created first; a series in the order of its sends. */
export const broadcastsOf = ownRecords<Broadcast[]>(() => []);

/** One record for each send; answers the first. What is due goes out at once. */
export function createBroadcast(
  park: Park,
  { repeatCount, repeatEveryHours, ...message }: BroadcastInputV2,
): Broadcast {
  const now = park.clock.now();
  // false for a single send; spreading it below adds no series fields.
  const series = repeatCount > 1 && { seriesId: randomUUID(), seriesTotal: repeatCount };
  // The first send keeps sendAt as given, even null; repeats count from it, or from now. With null
  // and 168 hours, the sends fall now, in 7 days and in 14.
  const sendOf = (index: number): Broadcast => ({
    ...message,
    ...(series && { ...series, seriesIndex: index + 1 }),
    id: randomUUID(),
    sendAt:
      index === 0
        ? message.sendAt
        : (message.sendAt ?? now) + index * (repeatEveryHours ?? 0) * HOUR_MS,
    sentAt: null,
    cancelledAt: null,
    recipients: null,
    createdAt: now,
    state: 'scheduled',
  });
  const first = sendOf(0);
  const repeats = Array.from({ length: repeatCount - 1 }, (_, index) => sendOf(index + 1));
  broadcastsOf(park).unshift(first, ...repeats);
  // A first send without a time goes out here, so the record returned may already be "sent".
  sendDueBroadcasts(park);
  return first;
}

/**
 * Doesn't check the state; callers pass only a broadcast that is still scheduled.
 */
export function cancelBroadcast(park: Park, broadcast: Broadcast) {
  broadcast.state = 'cancelled';
  broadcast.cancelledAt = park.clock.now();
}

export function sendDueBroadcasts(park: Park) {
  const now = park.clock.now();
  for (const broadcast of broadcastsOf(park)) {
    // No sendAt means due now. send() changes the state, so a later pass skips the record.
    if (broadcast.state === 'scheduled' && (broadcast.sendAt ?? now) <= now) send(park, broadcast);
  }
}

function send(park: Park, broadcast: Broadcast) {
  const { id, title, text, advertising } = broadcast;
  const riders = recipientsOf(park, broadcast);
  for (const rider of riders) {
    notifyRider(park, rider.id, { title, text, ref: { kind: 'broadcast', id } }, { advertising });
  }
  broadcast.state = 'sent';
  broadcast.sentAt = park.clock.now();
  // The count stays as it was at sending, however the audience changes later.
  broadcast.recipients = riders.length;
  park.events.send(toStaff, 'broadcast.sent', { id });
}

export const noticesOf = (park: Park, { id }: Broadcast) =>
  park.notifications.filter(({ ref }) => ref?.kind === 'broadcast' && ref.id === id);
