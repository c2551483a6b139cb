/*
 * Fills the audit with past entries so that it isn't empty at the start. Each entry is written
 * through `writeAudit` inside `asOf`, which gives it a moment in the past.
 */
import { randomUUID } from 'node:crypto';
import { daysAgo } from '../../cast/histories';
import { MANAGER, OWNER } from '../../cast/staff';
import type { Park } from '../../park';
import { clientOf } from '../../records/clients';
import { writeAudit } from '../../telling/audit';

/** The manager has looked at each of the crowd's cards once; the owner deleted somebody yesterday. */
export function seedAudit(park: Park) {
  const manager = park.accounts.staff(MANAGER);
  const crowd = park.accounts
    .riders()
    .filter((rider) => rider.phone.startsWith('923') && clientOf(park, rider));
  for (const { id: riderId, rider } of crowd) {
    // The view is set at the moment the rider became a client, or 30 days ago when that isn't
    // known.
    park.clock.asOf(rider.clientSince ?? daysAgo(park, 30), () =>
      writeAudit(park, manager, 'client.view', { riderId }),
    );
  }
  park.clock.asOf(daysAgo(park, 1), () =>
    writeAudit(park, park.accounts.staff(OWNER), 'rider.delete', { riderId: randomUUID() }),
  );
}
