import type { Role } from '@tavo/contract/schemas/auth';
import { session } from '@/core/session/session';
import { profile } from '@/features/account/profile/profile';
import { staffApi } from '../api/staff-call';

/** Lets a staff member use the app as somebody below them, and back; the layouts follow the role. */
export async function switchViewRole(role: Role): Promise<void> {
  const roles = await session.authorized((token) => staffApi.viewRole(token, role));
  profile.reset();
  session.setRoles(roles.role, roles.staffRole, roles.staffTitle ?? null);
}
