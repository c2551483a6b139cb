import type { RiderFine, RiderFineList } from '@tavo/contract/schemas/intake';
import { createStore } from 'zustand/vanilla';
import { createFreshLoad } from '@/core/fresh-load';
import type { Session } from '@/core/session/create-session';

export interface RiderFinesState {
  status: 'idle' | 'loading' | 'ready' | 'error';
  /** Paid ones too. */
  items: readonly RiderFine[];
}

interface Dependencies {
  fetch: (accessToken: string) => Promise<RiderFineList>;
  authorized: Session['authorized'];
}

const INITIAL: RiderFinesState = { status: 'idle', items: [] };

export function createRiderFines({ fetch, authorized }: Dependencies) {
  const store = createStore(() => INITIAL);
  const isIdle = () => store.getState().status === 'idle';

  const loads = createFreshLoad({
    fetch() {
      if (isIdle()) store.setState({ status: 'loading' });
      return authorized(fetch);
    },
    take: ({ items }) => store.setState({ status: 'ready', items }),
    fail: () => store.setState(({ items }) => ({ status: items.length > 0 ? 'ready' : 'error' })),
  });

  return {
    store,
    load: loads.load,
    /** For the park's events; only the wallet loads them first. */
    refresh: async () => (isIdle() ? undefined : loads.refresh()),
    reset() {
      loads.reset();
      store.setState(INITIAL);
    },
  };
}
