import { createStore } from 'zustand/vanilla';

import { type ScreenSnapshot } from '@/platform/screen-snapshot/screen-snapshot.types';

import { type ThemeMode } from './palettes';

interface ThemeFadeDeps {
  mode(): ThemeMode;
  setMode(mode: ThemeMode): void;
  isMotionReduced(): Promise<boolean>;
  snapshot: ScreenSnapshot;
}

interface Overlay {
  /** The picture of the old look, or null while no change runs. */
  uri: string | null;
}

/**
 * Changes the look under a picture of the old one, which then fades out. Whatever goes wrong, the
 * new look comes and the picture goes.
 */
export function createThemeFade({ mode, setMode, isMotionReduced, snapshot }: ThemeFadeDeps) {
  const overlay = createStore<Overlay>(() => ({ uri: null }));
  let pending: ThemeMode | null = null;
  let running = false;

  async function switchTheme(next: ThemeMode): Promise<void> {
    if (running || next === mode()) return;
    running = true;
    const uri = await pictureOfOldLook();
    if (uri === null) {
      running = false;
      setMode(next);
      return;
    }
    pending = next;
    overlay.setState({ uri });
  }

  async function pictureOfOldLook(): Promise<string | null> {
    try {
      const reduced = await isMotionReduced().catch(() => false);
      return reduced ? null : await snapshot.take();
    } catch {
      return null;
    }
  }

  return {
    overlay,
    switchTheme,
    /** The picture hides the screen by now. */
    applyPending(): void {
      if (pending === null) return;
      const next = pending;
      pending = null;
      setMode(next);
    },
    /** Ends the fade of one picture; the end of an older fade can't take a newer picture away. */
    clearOverlay(uri: string): void {
      if (overlay.getState().uri !== uri) return;
      overlay.setState({ uri: null });
      running = false;
      snapshot.discard(uri);
    },
  };
}
