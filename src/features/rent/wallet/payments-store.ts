/*
 * Builds the store of a rider's rents with their payments on top of createLoadedStore, and checks
 * the copy of them kept for offline use. The loaded store does the fetching and holds the state;
 * this code adds which part of an answer to keep, when a kept copy may be shown, and when a
 * changed profile calls for a refresh.
 */
import type { Me, OwnRent, PaymentsResponse } from '@tavo/contract/schemas/me';
import { createLoadedStore, type Loaded, type OfflineCopy } from '@/core/loaded-store';
import { isRecord } from '@/core/records';
import type { Session } from '@/core/session/create-session';

interface Payments {
  items: readonly OwnRent[];
}

export type PaymentsState = Loaded<Payments>;

interface Dependencies {
  fetch: (accessToken: string) => Promise<PaymentsResponse>;
  authorized: Session['authorized'];
  copy?: OfflineCopy<readonly OwnRent[]>;
}

/** The rider's rents with their payments. */
export function createPayments({ fetch, authorized, copy }: Dependencies) {
  const loaded = createLoadedStore({
    initial: { items: [] } as Payments,
    fetch: () => authorized(fetch),
    take: ({ items }) => ({ items }),
    offline: copy && {
      copy,
      // Only the bare array is kept, which is the shape isCachedPayments checks.
      of: ({ items }) => items,
      // A copy that turns up after the server's answer gets null and is refused, so old items
      // can't replace fresh ones.
      show: (items, { status }) => (status === 'ready' ? null : { status: 'ready', items }),
    },
  });

  return {
    ...loaded,
    /** A newly received profile may come with a payment that the history lacks. */
    followProfile(previous: Me | null, me: Me | null) {
      const { status } = loaded.store.getState();
      // During a load the answer under way may predate the payment, so another is needed. An idle
      // store is left alone, as nothing has asked for the history yet.
      const isWanted = status === 'ready' || status === 'loading';
      // Compares by identity: any new profile object counts, even one with equal contents. A null
      // on either side is a sign-in or sign-out, not an update.
      if (isWanted && previous && me && previous !== me) void loaded.refresh();
    },
  };
}

/**
 * Number.isFinite converts nothing, so '9', NaN and a missing field all fail, while null passes.
 */
const isAmount = (value: unknown) => value === null || Number.isFinite(value);

export function isCachedPayments(value: unknown): value is OwnRent[] {
  const isRent = (rent: unknown) =>
    isRecord(rent) &&
    typeof rent.bikes === 'string' &&
    [rent.startsAt, rent.endsAt, rent.sumRub, rent.paidRub].every(isAmount);
  return Array.isArray(value) && value.every(isRent);
}
