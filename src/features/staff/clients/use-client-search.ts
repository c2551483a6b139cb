import type { ClientTab } from '@tavo/contract/schemas/staff';
import { useCallback, useEffect, useRef, useState } from 'react';
import { clients } from './clients';

export const CLIENTS_SEARCH_DELAY_MS = 350;

const loadWith = (text: string, tab = clients.store.getState().tab) => void clients.load(text, tab);

/**
 * The loads that go by the search text: by itself once the typing pauses, and on request. The text
 * is no state, or each letter would draw the list anew.
 */
export function useClientSearch() {
  // The store outlives the staff's tabs, and a search with it.
  const [firstText] = useState(() => clients.store.getState().query);
  const text = useRef(firstText);
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);

  const setText = useCallback((typed: string) => {
    text.current = typed;
    clearTimeout(pause.current);
    pause.current = setTimeout(() => loadWith(typed), CLIENTS_SEARCH_DELAY_MS);
  }, []);

  useEffect(() => {
    setText(firstText);
    return () => clearTimeout(pause.current);
  }, [setText, firstText]);

  return {
    firstText,
    setText,
    reload: () => loadWith(text.current),
    chooseTab: (tab: ClientTab) => loadWith(text.current, tab),
  };
}
