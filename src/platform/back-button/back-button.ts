import { BackHandler } from 'react-native';
import type { BackButton } from './back-button.types';

export const backButton: BackButton = {
  subscribe(listener) {
    const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
    return () => subscription.remove();
  },
  // A modal is a window of its own, and the system hands the presses to it.
  yieldToModal: () => () => undefined,
  exitApp: () => BackHandler.exitApp(),
};
