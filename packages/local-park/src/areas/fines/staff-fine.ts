/*
 * Turns a stored fine into the view that staff see, adding the payer, the unit's title, the total
 * and the figures that depend on the current time. Nothing is written back, so a view holds only
 * for the moment it was made.
 */
import type { StaffFine, StaffFineRider } from '@tavo/contract/schemas/intake';
import type { WorkshopRider } from '@tavo/contract/schemas/workshop';
import { fineBucket, fineOverdueDays } from '@tavo/domain/fines';
import type { Park } from '../../park';
import type { Rider } from '../../records/accounts';
import { riderOfClient } from '../../records/clients';
import { type Fine, fineTotalKopecks } from '../../records/fines';
import { unitById } from '../../records/units';

/**
 * '9130000301' gives '0301'; a missing phone gives an empty string.
 */
const tailOf = (phone = '') => phone.slice(-4);

export const workshopRider = ({ id, phone, rider }: Rider): WorkshopRider => ({
  id,
  name: rider.name,
  phoneTail: tailOf(phone),
});

/** A client without the app is named only while he owes. */
export function payerOf(park: Park, { client, status }: Fine): StaffFineRider {
  // A rider account is looked for first, so a paid fine still shows its payer if he has one.
  const rider = riderOfClient(park, client);
  if (rider) return { kind: 'app', ...workshopRider(rider) };
  if (status === 'paid') return { kind: 'erased' };
  return { kind: 'crm', name: client.name, phoneTail: tailOf(client.phones[0]) };
}

export function staffFine(park: Park, fine: Fine): StaffFine {
  const { id, unitId, items, status, promisedAt, paidAt, createdAt } = fine;
  // One reading of the clock serves both the bucket and the overdue days, so the two can't
  // disagree.
  const now = park.clock.now();
  return {
    id,
    rider: payerOf(park, fine),
    unitId,
    unitTitle: unitById(park, unitId)?.title ?? null,
    items,
    totalKopecks: fineTotalKopecks(fine),
    status,
    bucket: fineBucket(fine, now),
    promisedAt,
    paidAt,
    overdueDays: fineOverdueDays(fine, now),
    createdAt,
  };
}
