/*
 * Builds the store of a rider's fines: the loaded store fetches them through the session's
 * authorized call and keeps the items of the answer. Unlike the payments store it has no offline
 * copy, so fines come only from the server.
 */
import type { RiderFine, RiderFineList } from '@tavo/contract/schemas/intake';
import { createLoadedStore, type Loaded } from '@/core/loaded-store';
import type { Session } from '@/core/session/create-session';

interface Fines {
  /** Paid ones too. */
  items: readonly RiderFine[];
}

export type RiderFinesState = Loaded<Fines>;

interface Dependencies {
  fetch: (accessToken: string) => Promise<RiderFineList>;
  authorized: Session['authorized'];
}

export const createRiderFines = ({ fetch, authorized }: Dependencies) =>
  createLoadedStore({
    initial: { items: [] } as Fines,
    fetch: () => authorized(fetch),
    take: ({ items }) => ({ items }),
  });
