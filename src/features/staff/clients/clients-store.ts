import type { ClientList, ClientTab } from '@tavo/contract/schemas/staff';
import { createStore } from 'zustand/vanilla';
import { type ApiError, asApiError } from '@/core/http/api-error';
import type { Session } from '@/core/session/create-session';

export interface ClientsState {
  status: 'idle' | 'loading' | 'ready' | 'error';
  /** These two are of the newest load that was started. */
  query: string;
  tab: ClientTab;
  /** Stays while a new load runs or fails. */
  list: ClientList | null;
  error: ApiError | null;
}

interface ClientsDependencies {
  fetch(accessToken: string, query: string, tab: ClientTab): Promise<ClientList>;
  authorized: Session['authorized'];
}

const IDLE: ClientsState = { status: 'idle', query: '', tab: 'all', list: null, error: null };

/** The staff's list of clients. Searches overtake each other: only the newest is shown. */
export function createClients({ fetch, authorized }: ClientsDependencies) {
  const store = createStore<ClientsState>(() => IDLE);
  let generation = 0;

  /** Loads the search that is held, with what changes in it. */
  async function load(change: Partial<Pick<ClientsState, 'query' | 'tab'>> = {}): Promise<void> {
    const started = ++generation;
    const { query, tab, list } = { ...store.getState(), ...change };
    store.setState({ status: list ? 'ready' : 'loading', query, tab, error: null });
    try {
      const list = await authorized((token) => fetch(token, query, tab));
      if (generation === started) store.setState({ status: 'ready', list });
    } catch (failure) {
      const error = asApiError(failure);
      if (generation === started) store.setState({ status: 'error', error });
    }
  }

  return {
    store,
    load,

    /** For news from the park; a list that failed waits for the member to ask again. */
    async refresh(): Promise<void> {
      if (store.getState().status === 'ready') await load();
    },

    reset() {
      generation += 1;
      store.setState(IDLE);
    },
  };
}
