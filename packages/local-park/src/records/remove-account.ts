/*
 * Erases an account from the local park's shared records. The areas go first, while the account is
 * still registered, and the staff hear of it last.
 */
import type { Park } from '../park';
import { tellStaffOfRider, toStaff } from '../telling/events';
import type { Account } from './accounts';

/** Ends the account's sign-ins and lets every area forget it. The audit and the CRM keep theirs. */
export function removeAccount(park: Park, account: Account) {
  for (const area of park.areas) area.forget?.(park, account);
  park.notifications = park.notifications.filter(({ riderId }) => riderId !== account.id);
  park.outbox = park.outbox.filter(({ accountId }) => accountId !== account.id);
  park.staffFeed = park.staffFeed.filter(({ riderId }) => riderId !== account.id);
  // Repairs belong to the unit's history, so they stay and lose only their rider.
  for (const repair of park.units.flatMap(({ repairs }) => repairs)) {
    if (repair.riderId === account.id) Object.assign(repair, { riderId: null, riderName: null });
  }
  park.accounts.remove(account);
  // Sessions are matched by the account object, so they are still found after its removal.
  park.sessions.endAllOf(account);
  tellStaffOfRider(park, account.id);
  park.events.send(toStaff, 'feed.updated');
}
