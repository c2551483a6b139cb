/*
 * Ties the theme store to device storage and the system appearance, and gives components hooks to
 * read it. When the palette in the store changes, `useTheme` re-renders its callers, and hooks
 * from `themedStyles` switch to the styles kept for that palette.
 */
import { Appearance } from 'react-native';
import { useStore } from 'zustand';

import { defaultStorage } from '@/platform/storage/storage';

import { createTheme, type ThemeState } from './create-theme';
import { type Palette } from './palettes';

export { inkAlpha, type Palette, palettes, parseThemeMode, type ThemeMode } from './palettes';

const theme = createTheme({
  storage: defaultStorage,
  // Browsers have no such override.
  syncSystem: (mode) => Appearance.setColorScheme?.(mode),
});

export const { restoreThemeMode, setThemeMode } = theme;

export const useThemeStore = Object.assign(
  <T>(selector: (state: ThemeState) => T): T => useStore(theme.store, selector),
  theme.store,
);

export function useTheme(): Palette {
  return useThemeStore((state) => state.palette);
}

/** Makes a hook whose styles are built once for each palette, not for each render. */
export function themedStyles<T>(build: (palette: Palette) => T): () => T {
  // Keys compare by identity: an equal but new palette object would build again and add an entry
  // that is never dropped.
  const built = new Map<Palette, T>();
  return function useStyles() {
    const palette = useTheme();
    let styles = built.get(palette);
    if (styles === undefined) {
      styles = build(palette);
      built.set(palette, styles);
    }
    return styles;
  };
}
