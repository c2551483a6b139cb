import type { Role, StaffTitle } from '@tavo/contract/schemas/auth';
import { viewRoles, viewRoleTitle } from '@tavo/domain/roles';
import { ru } from '@/i18n';

/** The key under which the texts name a role: a member's own role goes by their title. */
export function viewRoleKey(role: Role, realRole: Role, staffTitle: StaffTitle): Role | StaffTitle {
  return role === 'rider' ? role : viewRoleTitle(role, realRole, staffTitle);
}

/** Who works the panel now, and who they really are if that differs. */
export function roleLine(role: Role, staffRole: Role, staffTitle: StaffTitle): string {
  const wordFor = (named: Role) => ru.roles[viewRoleKey(named, staffRole, staffTitle)] ?? '';
  return role === staffRole
    ? wordFor(role)
    : ru.staffShell.viewingAs(wordFor(role), wordFor(staffRole));
}

/** Whom a member may look at the app as, themselves first. */
export function viewRoleOptions(realRole: Role, staffTitle: StaffTitle) {
  return viewRoles(realRole).map((key) => ({
    key,
    label: ru.staff.viewRoles[viewRoleKey(key, realRole, staffTitle)] ?? key,
  }));
}
