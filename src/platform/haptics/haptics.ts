import { AndroidHaptics, performAndroidHapticsAsync } from 'expo-haptics';
import type { Haptics } from './haptics.types';

export const haptics: Haptics = {
  // The system's own tick, which every Android has; `selectionAsync` runs the vibrator for 50 ms.
  selection() {
    performAndroidHapticsAsync(AndroidHaptics.Virtual_Key).catch(() => undefined);
  },
};
