/*
 * Runs the theme fade without a screen: a variable stands for the current mode, a counter names
 * the pictures, and the test itself calls `applyPending` and `clearOverlay` where a view would. A
 * change therefore halts at each stage until the test moves it on.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { createThemeFade } from './create-theme-fade';
import { type ThemeMode } from './palettes';

describe('the theme fade', () => {
  let mode: ThemeMode;
  let pictures: number;
  const discard = vi.fn();

  beforeEach(() => {
    mode = 'dark';
    pictures = 0;
    discard.mockClear();
  });

  const fadeWith = (changes: Partial<Parameters<typeof createThemeFade>[0]> = {}) =>
    createThemeFade({
      mode: () => mode,
      setMode: (next) => void (mode = next),
      isMotionReduced: async () => false,
      snapshot: { take: async () => `picture ${++pictures}`, discard },
      ...changes,
    });

  it('changes the look under the picture, then lets go of it', async () => {
    const { overlay, switchTheme, applyPending, clearOverlay } = fadeWith();
    await switchTheme('light');
    expect(overlay.getState().uri).toBe('picture 1');
    expect(mode).toBe('dark');
    applyPending();
    expect(mode).toBe('light');
    clearOverlay('picture 1');
    expect(overlay.getState().uri).toBeNull();
    expect(discard).toHaveBeenCalledExactlyOnceWith('picture 1');
  });

  it('runs one change at a time, from the first tap on', async () => {
    const { overlay, switchTheme, applyPending, clearOverlay } = fadeWith();
    // The first call marks the fade as running before its first await, so the second returns
    // without taking a picture.
    await Promise.all([switchTheme('light'), switchTheme('light')]);
    applyPending();
    // Still ignored: applying the look doesn't end the run, only clearing the current picture
    // does.
    await switchTheme('dark');
    expect([pictures, mode]).toEqual([1, 'light']);

    clearOverlay('picture 1');
    await switchTheme('dark');
    // A late end of the first fade: the uri no longer matches, so picture 2 stays.
    clearOverlay('picture 1');
    expect(overlay.getState().uri).toBe('picture 2');
  });

  it.each([
    ['less motion is wanted', { isMotionReduced: async () => true }],
    [
      'no picture can be taken',
      { snapshot: { discard, take: () => Promise.reject(new Error('no picture')) } },
    ],
  ])('changes at once when %s, each time', async (_case, changes) => {
    const { overlay, switchTheme } = fadeWith(changes);
    await switchTheme('light');
    expect(mode).toBe('light');
    // This second change gets through only if the path without a picture has released the running
    // flag.
    await switchTheme('dark');
    expect([mode, overlay.getState().uri]).toEqual(['dark', null]);
  });

  it('fades when the wish for less motion is unknown, and ignores the look that is on', async () => {
    const { overlay, switchTheme } = fadeWith({
      isMotionReduced: () => Promise.reject(new Error('unknown')),
    });
    await switchTheme('dark');
    expect(pictures).toBe(0);
    await switchTheme('light');
    expect(overlay.getState().uri).toBe('picture 1');
  });
});
