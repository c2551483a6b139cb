/*
 * Builds the staff calls for the signed-in member, the role view and the paged lists of orders,
 * SOS requests and tickets. Each call takes the access token first and hands the injected
 * `request` a path, the token and the names of fields in the answer. Because `request` is a
 * parameter, a test can pass a mock and look at the path.
 */
import { AUTH_PATHS } from '@tavo/contract/auth';
import { ORDER_PATHS } from '@tavo/contract/orders';
import type { Role, SessionInfo } from '@tavo/contract/schemas/auth';
import type { OrderStatus, StaffOrderPage } from '@tavo/contract/schemas/orders';
import type { SosStatus, StaffSosPage } from '@tavo/contract/schemas/sos';
import type { AdminMe } from '@tavo/contract/schemas/staff';
import type { StaffTicketPage } from '@tavo/contract/schemas/tickets';
import { SOS_PATHS } from '@tavo/contract/sos';
import { ADMIN_PATHS } from '@tavo/contract/staff';
import { TICKET_PATHS } from '@tavo/contract/tickets';
import type { Request } from '@/core/http/api-client';
import { withQuery } from '@/core/http/query';

/**
 * Derived from the factory, so a new call shows up in the type by itself.
 */
export type StaffApi = ReturnType<typeof createStaffApi>;

export function createStaffApi(request: Request) {
  return {
    me: (accessToken: string) =>
      request<AdminMe>(ADMIN_PATHS.me, { accessToken, keys: ['role', 'actions'] }),

    viewRole: (accessToken: string, role: Role) =>
      request<SessionInfo>(AUTH_PATHS.viewRole, {
        accessToken,
        body: { role },
        keys: ['role', 'staffRole'],
      }),

    // A null status or cursor drops out of the address. Status "new" with cursor "17" gives
    // `?status=new&cursor=17`, and two nulls give the bare path.
    ordersList: (accessToken: string, status: OrderStatus | null, cursor: string | null) =>
      request<StaffOrderPage>(withQuery(ORDER_PATHS.staff, { status, cursor }), {
        accessToken,
        keys: ['items', 'nextCursor'],
      }),

    sosList: (accessToken: string, status: SosStatus | null, cursor: string | null) =>
      request<StaffSosPage>(withQuery(SOS_PATHS.staff, { status, cursor }), {
        accessToken,
        keys: ['items', 'nextCursor'],
      }),

    /** `query` is the filter as the list builds it, such as `booking=pending`. */
    tickets: (accessToken: string, query: string, cursor: string | null) =>
      request<StaffTicketPage>(withQuery(`${TICKET_PATHS.staff}?${query}`, { cursor }), {
        accessToken,
        keys: ['items', 'nextCursor'],
      }),
  };
}
