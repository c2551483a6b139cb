import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';

/** Runs whenever the screen comes into view, also when it opens. `run` must not change. */
export function useOnFocus(run: () => unknown): void {
  useFocusEffect(useCallback(() => void run(), [run]));
}
