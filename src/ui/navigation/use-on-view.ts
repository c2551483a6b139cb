import { useIsFocused } from 'expo-router';

import { useForeground } from '@/platform/app-state/use-foreground';

/** Whether somebody can see this screen: a covered one stays mounted, as does a hidden app's. */
export function useOnView(): boolean {
  const isFocused = useIsFocused();
  return useForeground() && isFocused;
}
