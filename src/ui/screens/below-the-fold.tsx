import { type ReactNode, useDeferredValue } from 'react';

/** The lower part of a long screen: it is drawn once the part in view has been shown. */
export function BelowTheFold({ children }: { children: ReactNode }) {
  return useDeferredValue(true, false) ? children : null;
}
