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

export type StaffApi = ReturnType<typeof createStaffApi>;

export function createStaffApi(request: Request) {
  return {
    me: (accessToken: string) => request<AdminMe>(ADMIN_PATHS.me, { accessToken }),

    viewRole: (accessToken: string, role: Role) =>
      request<SessionInfo>(AUTH_PATHS.viewRole, { accessToken, body: { role } }),

    ordersList: (accessToken: string, status: OrderStatus | null, cursor: string | null) =>
      request<StaffOrderPage>(ORDER_PATHS.staff + filtered(status, cursor), { accessToken }),

    sosList: (accessToken: string, status: SosStatus | null, cursor: string | null) =>
      request<StaffSosPage>(SOS_PATHS.staff + filtered(status, cursor), { accessToken }),

    /** `query` is the filter as the list builds it, such as `booking=pending`. */
    tickets: (accessToken: string, query: string, cursor: string | null) =>
      request<StaffTicketPage>(
        `${TICKET_PATHS.staff}?${query}${cursor === null ? '' : `&${cursorPart(cursor)}`}`,
        { accessToken },
      ),
  };
}

const cursorPart = (cursor: string) => `cursor=${encodeURIComponent(cursor)}`;

function filtered(status: string | null, cursor: string | null): string {
  const parts = [];
  if (status !== null) parts.push(`status=${status}`);
  if (cursor !== null) parts.push(cursorPart(cursor));
  return parts.length === 0 ? '' : `?${parts.join('&')}`;
}
