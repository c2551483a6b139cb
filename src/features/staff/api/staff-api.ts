import type { Request } from '@/core/http/api-client';
import { createMemberApi } from './member-api';
import { createOrdersApi } from './orders-api';
import { createSosApi } from './sos-api';
import { createTicketsApi } from './tickets-api';

/** Every call of the staff's side, one line per area. */
export function createStaffApi(request: Request) {
  return {
    ...createMemberApi(request),
    ...createOrdersApi(request),
    ...createSosApi(request),
    ...createTicketsApi(request),
  };
}
