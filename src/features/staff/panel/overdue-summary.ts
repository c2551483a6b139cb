import type { Role } from '@tavo/contract/schemas/auth';
import type { StaffOverdueKind } from '@tavo/contract/schemas/staff-feed';
import { can } from '@tavo/domain/roles';

/** The overdue list that a link or a feed item names, if the role may see it. */
export function overdueSummaryForRole(kind: unknown, role: Role | null): StaffOverdueKind | null {
  if (role === null) return null;
  if (kind === 'rent' && can(role, 'viewRiders')) return kind;
  if (kind === 'maintenance' && can(role, 'viewMaintenance')) return kind;
  return null;
}
