/*
 * Merges the calls of each staff area into one flat object. Every factory receives the same
 * `request`, so all areas share one transport, and `withToken` or `attempt` can later supply the
 * token that the calls take first.
 */
import type { Request } from '@/core/http/api-client';
import { createBlacklistApi } from './blacklist-api';
import { createBroadcastsApi } from './broadcasts-api';
import { createClientsApi } from './clients-api';
import { createStaffContentApi } from './content-api';
import { createFeedApi } from './feed-api';
import { createLookApi } from './look-api';
import { createMemberApi } from './member-api';
import { createMoneyApi } from './money-api';
import { createOrdersApi } from './orders-api';
import { createPricesApi } from './prices-api';
import { createReferralsApi } from './referrals-api';
import { createSosApi } from './sos-api';
import { createSummaryApi } from './summary-api';
import { createTicketsApi } from './tickets-api';
import { createUnitsApi } from './units-api';

/** Every call of the staff's side, one line per area. */
export function createStaffApi(request: Request) {
  // Spreading puts all names in one namespace: if two areas define the same name, the later spread
  // replaces the earlier one without an error. Check a new call's name against the other areas
  // before adding it.
  return {
    ...createBlacklistApi(request),
    ...createBroadcastsApi(request),
    ...createClientsApi(request),
    ...createStaffContentApi(request),
    ...createFeedApi(request),
    ...createLookApi(request),
    ...createMemberApi(request),
    ...createMoneyApi(request),
    ...createOrdersApi(request),
    ...createPricesApi(request),
    ...createReferralsApi(request),
    ...createSosApi(request),
    ...createSummaryApi(request),
    ...createTicketsApi(request),
    ...createUnitsApi(request),
  };
}
