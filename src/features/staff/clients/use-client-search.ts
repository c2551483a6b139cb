import type { ClientTab } from '@tavo/contract/schemas/staff';
import { useEffect, useState } from 'react';
import { clients } from './clients';

export const CLIENTS_SEARCH_DELAY_MS = 350;

const loadWith = (text: string, tab = clients.store.getState().tab) => void clients.load(text, tab);

/** The search text, and the loads that go by it: by itself once the typing pauses, and on request. */
export function useClientSearch() {
  // The store outlives the staff's tabs, and a search with it.
  const [text, setText] = useState(() => clients.store.getState().query);

  useEffect(() => {
    const timer = setTimeout(() => loadWith(text), CLIENTS_SEARCH_DELAY_MS);
    return () => clearTimeout(timer);
  }, [text]);

  return {
    text,
    setText,
    reload: () => loadWith(text),
    chooseTab: (tab: ClientTab) => loadWith(text, tab),
  };
}
