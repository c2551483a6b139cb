import { act, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { use3d } from './use-3d';

/**
 * Mock factories are lifted above the imports, so what they read must be hoisted too.
 */
const screen = vi.hoisted(() => ({ isFocused: true, isInForeground: true, isCovered: false }));
vi.mock('expo-router', () => ({
  useIsFocused: () => screen.isFocused,
  useNavigation: () => null,
}));
vi.mock('@/platform/app-state/use-foreground', () => ({
  useForeground: () => screen.isInForeground,
}));
vi.mock('@/ui/sheets/open-windows', () => ({ useAreScreensCovered: () => screen.isCovered }));
vi.mock('../scene/late-code', () => ({}));
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * The timer's callback starts the `import()`, which fake time does not settle; hence the second
 * step.
 */
async function pass(ms: number) {
  await act(() => vi.advanceTimersByTimeAsync(ms));
  await act(vi.dynamicImportSettled);
}

it('runs no 3D code during the wait, and none for a view that has gone by then', async () => {
  const [stays, goes] = [vi.fn(async () => 'bike'), vi.fn(async () => 'bike')];
  const { result } = renderHook(() => use3d('u5', stays, 2000));
  const { unmount } = renderHook(() => use3d('u5', goes, 2000));
  await pass(1999);
  expect(stays).not.toHaveBeenCalled();

  unmount();
  await pass(1);
  expect(result.current.loaded?.thing).toBe('bike');
  expect(goes).not.toHaveBeenCalled();
});

// The flag ends as true, so the next test starts with the screen on view.
it.each(['isFocused', 'isInForeground'] as const)(
  'lets go of the scene without %s, and waits as long at each return',
  async (seen) => {
    const { result, rerender } = renderHook(() => use3d('u5', async () => 'bike', 2000));
    await pass(2000);
    expect(result.current.loaded).not.toBeNull();

    for (const isSeen of [false, true]) {
      screen[seen] = isSeen;
      rerender();
      await pass(1999);
      expect(result.current.loaded).toBeNull();
    }
    await pass(1);
    expect(result.current.loaded?.thing).toBe('bike');
  },
);

it('builds nothing behind a window, and keeps what it has built', async () => {
  screen.isCovered = true;
  const { result, rerender } = renderHook(() => use3d('u5', async () => 'bike', 2000));
  await pass(5000);
  expect(result.current.loaded).toBeNull();

  // The wait starts only once the cover is gone, so it takes the full 2000 ms; a cover that comes
  // later takes nothing away.
  for (const isCovered of [false, true]) {
    screen.isCovered = isCovered;
    rerender();
    await pass(2000);
    expect(result.current.loaded?.thing).toBe('bike');
  }
  screen.isCovered = false;
});
