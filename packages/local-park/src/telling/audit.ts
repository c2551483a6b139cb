import { randomUUID } from 'node:crypto';
import type { AuditEntry } from '@tavo/contract/schemas/staff-metrics';
import type { Park } from '../park';
import type { Staff } from '../records/accounts';
import { addNewestFirst } from '../records/newest-first';

/** How records name the member who made them. */
export const signatureOf = ({ staff }: Staff) => ({
  adminRole: staff.role,
  adminTitle: staff.title,
});

/** Notes what a staff member did, such as `order.status`. Sends no event. */
export function writeAudit(
  park: Park,
  member: Staff,
  action: string,
  { riderId = null, details = null }: Partial<Pick<AuditEntry, 'riderId' | 'details'>> = {},
): AuditEntry {
  const entry = {
    id: randomUUID(),
    at: park.clock.now(),
    adminPhone: member.phone,
    ...signatureOf(member),
    action,
    riderId,
    details,
  };
  return addNewestFirst(park.audit, entry, ({ at }) => at);
}
