/*
 * Finds overdue fines and tells the staff about them. overdueFineReminders only reads and can be
 * called freely, whereas remindOfFines marks each due fine, sends events, adds a feed item and
 * pushes to the members who manage fines. Both work from the park's clock and take the payer's
 * name from payerOf.
 */
import type { WorkshopReminder } from '@tavo/contract/schemas/workshop';
import { fineOverdueDays, fineReminderDue, isFineOverdue } from '@tavo/domain/fines';
import { kopecksText } from '@tavo/domain/money';
import type { Park } from '../../park';
import { riderOfClient } from '../../records/clients';
import { type Fine, fineTotalKopecks } from '../../records/fines';
import { toStaff } from '../../telling/events';
import { pushTo } from '../../telling/pushes';
import { addFeedItem } from '../../telling/staff-feed';
import { payerOf } from './staff-fine';

function payerName(park: Park, fine: Fine): string {
  const payer = payerOf(park, fine);
  // An erased payer and one with an empty name end in the same fallback text.
  return (payer.kind !== 'erased' && payer.name) || 'Без имени';
}

export function overdueFineReminders(park: Park): WorkshopReminder[] {
  const now = park.clock.now();
  return park.fines
    .filter((fine) => isFineOverdue(fine, now))
    .map((fine) => ({
      kind: 'fine',
      fineId: fine.id,
      riderName: payerName(park, fine),
      totalKopecks: fineTotalKopecks(fine),
      overdueDays: fineOverdueDays(fine, now),
    }));
}

export function remindOfFines(park: Park) {
  const now = park.clock.now();
  for (const fine of park.fines.filter((one) => fineReminderDue(one, now))) {
    // This stamp is the only mark a reminder leaves on the fine itself.
    fine.lastRemindedAt = now;
    const { id } = fine;
    const title = 'Просрочена оплата штрафа';
    const sum = kopecksText(fineTotalKopecks(fine));
    park.events.send(toStaff, 'workshop.reminder', { id });
    // Its bucket has changed.
    park.events.send(toStaff, 'fine.updated', { id });
    // The feed text names the payer along with the sum. For a client without an app account
    // riderId stays undefined.
    addFeedItem(park, {
      kind: 'fine_overdue',
      title,
      text: `${payerName(park, fine)}: ${sum}`,
      ref: { kind: 'fine', id },
      riderId: riderOfClient(park, fine.client)?.id,
    });
    // The push carries the sum but not the payer's name, unlike the feed item.
    pushTo(park, park.accounts.staffWho('manageFines'), {
      title,
      text: sum,
      route: 'staff-fines',
      id,
    });
  }
}
