import { useState } from 'react';

/** A failure once its repetition has failed too: a line above data that stand would only flicker. */
export function useLasting<Failure>(error: Failure | null): Failure | null {
  const [held, setHeld] = useState({ error, isLasting: false });
  if (held.error !== error) setHeld({ error, isLasting: error !== null && held.error !== null });
  return held.isLasting ? error : null;
}
