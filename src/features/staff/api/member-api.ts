/*
 * Builds the two calls about the signed-in member: who they are, and switching the role they view
 * as. `createStaffApi` makes the same two requests, so a change to a path or its keys concerns
 * both.
 */
import { AUTH_PATHS } from '@tavo/contract/auth';
import type { Role, SessionInfo } from '@tavo/contract/schemas/auth';
import type { AdminMe } from '@tavo/contract/schemas/staff';
import { ADMIN_PATHS } from '@tavo/contract/staff';
import type { Request } from '@/core/http/api-client';

export function createMemberApi(request: Request) {
  return {
    me: (accessToken: string) =>
      request<AdminMe>(ADMIN_PATHS.me, { accessToken, keys: ['role', 'actions'] }),

    viewRole: (accessToken: string, role: Role) =>
      request<SessionInfo>(AUTH_PATHS.viewRole, {
        accessToken,
        body: { role },
        keys: ['role', 'staffRole'],
      }),
  };
}
