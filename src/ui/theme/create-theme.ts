import { createStore } from 'zustand/vanilla';

import { type KeyValueStore } from '@/platform/storage/storage.types';

import { type Palette, palettes, parseThemeMode, type ThemeMode } from './palettes';

export interface ThemeState {
  mode: ThemeMode;
  palette: Palette;
}

interface ThemeDeps {
  storage: Pick<KeyValueStore, 'getItem' | 'setItem'>;
  /** Imposes the look on what the system draws itself: dialogs, keyboard, date pickers. */
  syncSystem(mode: ThemeMode): void;
}

const STORAGE_KEY = 'tavo.theme';

export function createTheme({ storage, syncSystem }: ThemeDeps) {
  const store = createStore<ThemeState>(() => ({ mode: 'dark', palette: palettes.dark }));

  function apply(mode: ThemeMode): void {
    store.setState({ mode, palette: palettes[mode] });
    syncSystem(mode);
  }

  return {
    store,
    setThemeMode(mode: ThemeMode): void {
      apply(mode);
      storage.setItem(STORAGE_KEY, mode).catch(() => undefined);
    },
    /** Never rejects: a storage that can't be read leaves the dark look. */
    async restoreThemeMode(): Promise<void> {
      const stored = await storage.getItem(STORAGE_KEY).catch(() => null);
      apply(parseThemeMode(stored));
    },
  };
}
