/*
 * Fills the feed with one registration entry per rider, dated when he became a client, and then
 * adds the morning's summaries through the same function that runs daily.
 */
import { daysAgo } from '../../cast/histories';
import type { Park } from '../../park';
import { isStaff } from '../../records/accounts';
import { addFeedItem } from '../../telling/staff-feed';
import { sumUpMorning } from './morning';

export function seedFeed(park: Park) {
  seedRegistrations(park);
  sumUpMorning(park);
}

/** Everybody has read all but the last days' ones. */
function seedRegistrations(park: Park) {
  const team = park.accounts.all().filter(isStaff);
  const newSince = daysAgo(park, 2);
  for (const { id, rider } of park.accounts.riders()) {
    // A rider without a known date falls to time 0, which is older than the limit, so his entry
    // counts as read by the whole team.
    const at = rider.clientSince ?? 0;
    const { readBy } = park.clock.asOf(at, () =>
      addFeedItem(park, {
        kind: 'rider_new',
        title: 'Новый клиент',
        text: rider.name,
        ref: { kind: 'rider', id },
        riderId: id,
      }),
    );
    if (at < newSince) for (const member of team) readBy.add(member.id);
  }
}
