import { useNavigation } from 'expo-router';
import { use, useEffect } from 'react';

import { ScreenKey } from './unfinished';

/**
 * Runs once the user has left this screen. Neither a screen over it is his leaving, nor the end of
 * Android's window, which takes the screen while it is still open. `run` must be a constant.
 */
export function useOnLeave(run: () => void) {
  const navigation = useNavigation();
  const screen = use(ScreenKey);
  useEffect(
    () => () => {
      const isOpen = navigation.getState()?.routes.some(({ key }) => key === screen);
      if (!isOpen) run();
    },
    [navigation, screen, run],
  );
}
