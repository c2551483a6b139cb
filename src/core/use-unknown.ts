import { useState } from 'react';
import type { LoadedState } from './loaded-store';

/** For a store's hook: who asks how a load went isn't drawn anew when one begins. */
export const outcomeOf = ({ status }: Pick<LoadedState, 'status'>) =>
  status === 'ready' || status === 'error' ? status : null;

/** Whether a load has failed and none has succeeded yet: the screen can't tell what there is. */
export function useUnknown(outcome: ReturnType<typeof outcomeOf>): boolean {
  const [isUnknown, setIsUnknown] = useState(outcome === 'error');
  if (outcome && isUnknown !== (outcome === 'error')) setIsUnknown(outcome === 'error');
  return isUnknown;
}
