import { useIsFocused } from 'expo-router';
import { useRef } from 'react';

/**
 * The value as it was when the screen last had the focus. In the key of a load it spares a list that
 * lies beneath another screen the loads that nobody sees.
 */
export function useWhileFocused<T>(value: T): T {
  const seen = useRef(value);
  if (useIsFocused()) seen.current = value;
  return seen.current;
}
