import { daysAgo } from '../../cast/histories';
import { personAt } from '../../cast/names';
import type { Park } from '../../park';
import { invites, linkFriend } from './records';

/** The renting rider brought two of the crowd, is owed a bonus for one, and has invited a third. */
export function seedReferrals(park: Park) {
  const inviter = park.accounts.rider('9130000002');
  for (const [index, isBonusPaid] of [
    [10, true],
    [14, false],
  ] as const) {
    const friend = park.accounts.rider(personAt(index).phone);
    const cameAt = friend.rider.clientSince ?? park.clock.now();
    const link = park.clock.asOf(cameAt, () => linkFriend(park, friend, inviter));
    link.discountUsedAt = cameAt;
    if (isBonusPaid) link.bonusPaidAt = daysAgo(park, 2);
  }
  invites(park).set('9529003344', { inviter, createdAt: daysAgo(park, 1) });
}
