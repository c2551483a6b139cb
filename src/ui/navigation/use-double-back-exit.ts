import { useFocusEffect, useNavigation } from 'expo-router';
import { useCallback, useRef } from 'react';

import { ru } from '@/i18n';
import { backButton } from '@/platform/back-button/back-button';

import { showToast } from '../sheets/toast-store';
import { backExitStep } from './back-exit-step';

/**
 * On a home screen the back button leaves the app, but only at the second press in a row. Tabs that a
 * link has laid over unfinished work lead back to it.
 */
export function useDoubleBackExit(enabled = true): void {
  const lastPress = useRef<number | null>(null);
  const tabs = useNavigation().getParent();

  useFocusEffect(
    useCallback(() => {
      if (!enabled) return undefined;
      return backButton.subscribe(() => {
        if (tabs?.canGoBack()) {
          tabs.goBack();
          return true;
        }
        const now = Date.now();
        if (backExitStep(lastPress.current, now) === 'exit') {
          lastPress.current = null;
          backButton.exitApp();
        } else {
          lastPress.current = now;
          showToast(ru.common.backAgainToExit);
        }
        return true;
      });
    }, [enabled, tabs]),
  );
}
