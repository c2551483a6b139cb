import type { Request } from '@/core/http/api-client';
import { createBlacklistApi } from './blacklist-api';
import { createBroadcastsApi } from './broadcasts-api';
import { createClientsApi } from './clients-api';
import { createMemberApi } from './member-api';
import { createOrdersApi } from './orders-api';
import { createReferralsApi } from './referrals-api';
import { createSosApi } from './sos-api';
import { createTicketsApi } from './tickets-api';
import { createUnitsApi } from './units-api';

/** Every call of the staff's side, one line per area. */
export function createStaffApi(request: Request) {
  return {
    ...createBlacklistApi(request),
    ...createBroadcastsApi(request),
    ...createClientsApi(request),
    ...createMemberApi(request),
    ...createOrdersApi(request),
    ...createReferralsApi(request),
    ...createSosApi(request),
    ...createTicketsApi(request),
    ...createUnitsApi(request),
  };
}
