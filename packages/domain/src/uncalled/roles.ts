/*
 * Picks a staff title: only an owner can become 'programmer', other staff keep their role, and a
 * rider or a missing role has no title.
 */
import { normalizePhone } from '../phones';
import { type Role, staffEntries, type StaffTitle, type StaffRole } from '../roles';

export function staffTitleFor<R extends Role>(
  role: R,
  phone: unknown,
  staffList: unknown,
): R | 'programmer' {
  if (role !== 'owner') return role;
  // The phone is normalized first so that its spelling doesn't matter in the comparison.
  const digits = normalizePhone(phone);
  const programmer = staffEntries(staffList).some(
    (entry) => entry.title === 'programmer' && entry.phone === digits,
  );
  return programmer ? 'programmer' : role;
}

export function sessionTitle(
  role: Role | null,
  phone: unknown,
  staffList: unknown,
): StaffTitle | null {
  return role === null || role === 'rider' ? null : staffTitleFor(role, phone, staffList);
}

export function entryTitle(entry: { role: StaffRole; title?: string | null }): StaffTitle {
  return entry.role === 'owner' && entry.title === 'programmer' ? 'programmer' : entry.role;
}
