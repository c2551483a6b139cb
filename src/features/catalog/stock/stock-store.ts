import type { AvailabilityResponse } from '@tavo/contract/schemas/orders';
import { createLoadedStore } from '@/core/loaded-store';
import type { Session } from '@/core/session/create-session';

interface Stock {
  /** By variant id, and by `battery:<series>`; what is missing is unknown. */
  availability: AvailabilityResponse;
}

interface StockDependencies {
  fetch: (accessToken: string) => Promise<AvailabilityResponse>;
  authorized: Session['authorized'];
}

/** What can be booked. After a failure, what was known before it still stands. */
export const createStock = ({ fetch, authorized }: StockDependencies) =>
  createLoadedStore({
    initial: { availability: {} } as Stock,
    fetch: () => authorized(fetch),
    take: (availability) => ({ availability }),
  });
