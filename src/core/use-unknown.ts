import { useState } from 'react';
import type { LoadedState } from './loaded-store';

/** Whether a load has failed and none has succeeded yet: the screen can't tell what there is. */
export function useUnknown(status: LoadedState['status']): boolean {
  const [isUnknown, setIsUnknown] = useState(status === 'error');
  const isSettled = status === 'error' || status === 'ready';
  if (isSettled && isUnknown !== (status === 'error')) setIsUnknown(status === 'error');
  return isUnknown;
}
