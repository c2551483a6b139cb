import { useEffect, useEffectEvent, useState } from 'react';

import { AppField } from './field';

const PAUSE_MS = 350;
const QUERY_MAX = 100;

export interface SearchFieldProps {
  placeholder: string;
  /** Gets the trimmed text once the typing pauses. */
  onQuery: (query: string) => void;
}

/** Keeps what is typed to itself, so that a keystroke draws no list anew. */
export function SearchField({ placeholder, onQuery }: SearchFieldProps) {
  const [text, setText] = useState('');
  const search = useEffectEvent(() => onQuery(text.trim()));

  useEffect(() => {
    const timer = setTimeout(search, PAUSE_MS);
    return () => clearTimeout(timer);
  }, [text]);

  return (
    <AppField
      value={text}
      onChangeText={setText}
      placeholder={placeholder}
      accessibilityLabel={placeholder}
      maxLength={QUERY_MAX}
      autoCorrect={false}
      autoCapitalize="none"
      returnKeyType="search"
    />
  );
}
