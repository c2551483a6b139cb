import { useIsFocused } from 'expo-router';

import { useForeground } from '@/platform/app-state/use-foreground';

import { useAreScreensCovered } from '../sheets/open-windows';

/** Whether somebody can see this screen: a covered one stays mounted, as does a hidden app's. */
export function useOnView(): boolean {
  const isFocused = useIsFocused();
  const isCovered = useAreScreensCovered();
  return useForeground() && isFocused && !isCovered;
}
