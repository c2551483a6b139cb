import { BackHandler } from 'react-native';

/** The newest handler is asked first; one that returns true keeps the press to itself. */
export function onBackPress(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}

export function exitApp(): void {
  BackHandler.exitApp();
}
