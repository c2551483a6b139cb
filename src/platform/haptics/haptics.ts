import { selectionAsync } from 'expo-haptics';
import type { Haptics } from './haptics.types';

export const haptics: Haptics = {
  selection() {
    selectionAsync().catch(() => undefined);
  },
};
