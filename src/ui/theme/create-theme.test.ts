/*
 * Builds the theme over a fake storage and a spy for the system's look, then checks which mode
 * comes out of a stored value and what a new choice writes. Only the exact string `light` gives
 * the light look; a missing, misspelt or unreadable value gives the dark one.
 */
import { describe, expect, it, vi } from 'vitest';

import { createTheme } from './create-theme';
import { inkAlpha, palettes } from './palettes';

function setUp(stored: string | null | Error) {
  // Writes land here and never change what `getItem` answers.
  const kept = new Map<string, string>();
  const syncSystem = vi.fn();
  const theme = createTheme({
    syncSystem,
    storage: {
      getItem: () => (stored instanceof Error ? Promise.reject(stored) : Promise.resolve(stored)),
      setItem: async (key, value) => void kept.set(key, value),
    },
  });
  return { ...theme, kept, syncSystem };
}

describe('the theme at start', () => {
  it.each([
    ['light', 'light'],
    ['dark', 'dark'],
    [null, 'dark'],
    ['LIGHT', 'dark'],
    [' light', 'dark'],
    [new Error('storage is broken'), 'dark'],
  ] as const)('stored %s gives %s, to the system as well', async (stored, mode) => {
    const { store, restoreThemeMode, syncSystem } = setUp(stored);
    await restoreThemeMode();
    expect(store.getState()).toEqual({ mode, palette: palettes[mode] });
    expect(syncSystem).toHaveBeenLastCalledWith(mode);
  });
});

it('a new mode is applied at once and kept for the next start', () => {
  const { store, setThemeMode, kept, syncSystem } = setUp(null);
  setThemeMode('light');
  expect(store.getState().palette).toBe(palettes.light);
  expect(syncSystem).toHaveBeenCalledWith('light');
  // No await is needed: the fake `setItem` has no await before its write, so it is done when
  // `setThemeMode` returns.
  expect(kept.get('tavo.theme')).toBe('light');
});

it('mixes translucent inks from the palette', () => {
  expect(inkAlpha(palettes.light, 0.5)).toBe('rgba(18,19,21,0.5)');
  expect(inkAlpha(palettes.dark, 0.07)).toBe('rgba(255,255,255,0.07)');
});
