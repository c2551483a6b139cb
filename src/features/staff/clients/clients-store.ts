import type { ClientList, ClientTab } from '@tavo/contract/schemas/staff';
import { createLoadedStore, type Loaded } from '@/core/loaded-store';
import { onceABurst } from '@/core/once-a-burst';
import type { Session } from '@/core/session/create-session';

interface Search {
  query: string;
  tab: ClientTab;
  /** The answer to this very search. */
  list: ClientList | null;
}

export type ClientsState = Loaded<Search>;

interface ClientsDependencies {
  fetch(accessToken: string, query: string, tab: ClientTab): Promise<ClientList>;
  authorized: Session['authorized'];
}

/** The staff's list of clients. Searches overtake each other: only the newest is shown. */
export function createClients({ fetch, authorized }: ClientsDependencies) {
  const loaded = createLoadedStore({
    initial: { query: '', tab: 'all', list: null } as Search,
    fetch: ({ query, tab }) => authorized((token) => fetch(token, query, tab)),
    take: (list) => ({ list }),
  });
  const { getState, setState } = loaded.store;
  const followNews = onceABurst(loaded.refresh);

  /** Loads the search that is held, with what changes in it. */
  function load(change: Partial<Pick<Search, 'query' | 'tab'>> = {}): Promise<void> {
    const { query, tab } = getState();
    const search = { query, tab, ...change };
    if (search.query !== query || search.tab !== tab) {
      loaded.reset();
      setState(search);
    }
    if (getState().status === 'error') setState({ status: 'loading', error: null });
    return loaded.refresh();
  }

  return {
    ...loaded,
    load,
    /** For news from the park, once somebody has asked for a list. */
    async refresh(): Promise<void> {
      if (getState().status !== 'idle') await followNews();
    },
  };
}
