import type { Park } from '../../park';
import { addMessage, type Message, type Seat } from './message-log';

const MINUTE_MS = 60_000;

export type Line = readonly [seat: Seat, content: string | Buffer];

/** One line a minute, ending so many hours ago. The seats in `readBy` have read them all. */
export function seedTalk(
  park: Park,
  hoursAgo: number,
  lines: readonly Line[],
  readBy: readonly Seat[] = [],
): Message[] {
  const end = park.clock.now() - hoursAgo * 60 * MINUTE_MS;
  return lines.map(([seat, content], index) => {
    const at = end - (lines.length - index) * MINUTE_MS;
    const message = park.clock.asOf(at, () => addMessage(park, seat, content));
    for (const { side } of readBy.filter(({ side }) => side !== seat.side)) {
      message.openedBy.add(side);
      message.deliveredAt = message.readAt = at + MINUTE_MS / 2;
    }
    return message;
  });
}
