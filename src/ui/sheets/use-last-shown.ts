import { useRef } from 'react';

/** What a sheet draws: `subject`, or the one before it while the sheet slides away without any. */
export function useLastShown<T>(subject: T | null): T | null {
  const last = useRef(subject);
  if (subject !== null) last.current = subject;
  return last.current;
}
