import { useEffect, useState } from 'react';
import { useSettled } from '@/core/use-settled';
import { ru } from '@/i18n';
import { AppField } from '@/ui/controls/field';
import { clients } from '../clients';

const SEARCH_DELAY_MS = 350;
const SEARCH_MAX = 100;

/** Loads the list once the typing pauses. It keeps the text itself: a letter draws no client anew. */
export function ClientSearch() {
  // The store outlives the staff's tabs, and a search with it.
  const [text, setText] = useState(() => clients.store.getState().query);
  const query = useSettled(text, SEARCH_DELAY_MS);
  useEffect(() => void clients.load({ query }), [query]);

  return (
    <AppField
      accessibilityLabel={ru.staff.searchPlaceholder}
      placeholder={ru.staff.searchPlaceholder}
      maxLength={SEARCH_MAX}
      autoCorrect={false}
      returnKeyType="search"
      value={text}
      onChangeText={setText}
    />
  );
}
