import type { Me, OwnRent, PaymentsResponse } from '@tavo/contract/schemas/me';
import type { Role } from '@tavo/domain/roles';
import { createStore } from 'zustand/vanilla';
import { createFreshLoad } from '@/core/fresh-load';
import { isRecord } from '@/core/records';
import type { Session } from '@/core/session/create-session';

export interface PaymentsState {
  status: 'idle' | 'loading' | 'ready' | 'error';
  items: readonly OwnRent[];
  error: unknown;
}

interface Dependencies {
  fetch: (accessToken: string) => Promise<PaymentsResponse>;
  authorized: Session['authorized'];
}

const INITIAL: PaymentsState = { status: 'idle', items: [], error: null };

/** The rider's rents with their payments. A history on screen stays through a failed reload. */
export function createPayments({ fetch, authorized }: Dependencies) {
  const store = createStore(() => INITIAL);
  const isReady = () => store.getState().status === 'ready';

  const loads = createFreshLoad({
    fetch() {
      if (!isReady()) store.setState({ status: 'loading', error: null });
      return authorized(fetch);
    },
    take: ({ items }) => store.setState({ status: 'ready', items, error: null }),
    fail: (error) => isReady() || store.setState({ status: 'error', error }),
  });

  return {
    store,
    load: loads.load,

    /** A newly received profile may come with a payment that the history lacks. */
    followProfile(previous: Me | null, me: Me | null) {
      const isWanted = isReady() || store.getState().status === 'loading';
      if (isWanted && previous && me && previous !== me) void loads.refresh();
    },

    /** Shows the kept copy, unless a load has begun. The array stays itself: the cache knows it. */
    hydrate(items: readonly OwnRent[]): boolean {
      if (store.getState().status !== 'idle') return false;
      store.setState({ status: 'ready', items });
      return true;
    },

    reset() {
      loads.reset();
      store.setState(INITIAL);
    },
  };
}

const isAmount = (value: unknown) => value === null || Number.isFinite(value);

export function isCachedPayments(value: unknown): value is OwnRent[] {
  const isRent = (rent: unknown) =>
    isRecord(rent) &&
    typeof rent.bikes === 'string' &&
    [rent.startsAt, rent.endsAt, rent.sumRub, rent.paidRub].every(isAmount);
  return Array.isArray(value) && value.every(isRent);
}

const RESUME_REFRESH_GAP_MS = 30_000;

export function refreshOnResume(appStatus: string, role: Role | null, lastAt: number, now: number) {
  return appStatus === 'active' && role === 'rider' && now - lastAt >= RESUME_REFRESH_GAP_MS;
}
