import { useState } from 'react';

/** A number without words is no wait: each one is news. */
const wordsOf = (text?: string | null) => text?.replace(/\d+/g, '') || text;

/** A message as it came: that a wait in it counts down is no news. */
export function useFirstSaid<Text extends string | null | undefined>(text: Text): Text {
  const [first, setFirst] = useState(text);
  if (wordsOf(first) === wordsOf(text)) return first;
  setFirst(text);
  return text;
}
