/*
 * Runs the playback hook with a mocked router and content store, on fake timers. `play` renders it
 * once and returns a function that sets the focus and rerenders, optionally with another list, so
 * each test moves time and focus by hand and reads the effects from the mocks.
 */
import { act, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { Story } from '../story-list';
import { usePlayback } from './use-playback';

const app = vi.hoisted(() => ({
  isFocused: true,
  router: { canGoBack: () => true, back: vi.fn(), push: vi.fn() },
  content: { seen: vi.fn(), clicked: vi.fn() },
}));
vi.mock('expo-router', () => ({ router: app.router, useIsFocused: () => app.isFocused }));
vi.mock('../../publications/content', () => ({ content: app.content }));

const storyOf = (id: string): Story => ({ id, title: id, text: '', media: { kind: 'card' } });
const wait = (ms: number) => act(() => void vi.advanceTimersByTime(ms));
/**
 * Each return to the screen reports the current story again, so repeats are folded.
 */
const seen = () => [...new Set(app.content.seen.mock.calls.map(([id]) => id))];

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  app.isFocused = true;
});
afterEach(() => void vi.useRealTimers());

function play(stories: Story[]) {
  const { rerender } = renderHook((now) => usePlayback(now, 0), { initialProps: stories });
  return (isFocused: boolean, now = stories) => {
    app.isFocused = isFocused;
    rerender(now);
  };
}

it('stands still under another screen, and goes on where it was', () => {
  const focus = play([storyOf('a'), storyOf('b')]);
  wait(4000);
  focus(false);
  wait(60_000);
  expect(seen()).toEqual(['a']);
  expect(app.router.back).not.toHaveBeenCalled();

  // 4000 ms before the pause and 1000 after it make the 5000 of one story.
  focus(true);
  wait(1000);
  expect(seen()).toEqual(['a', 'b']);
});

it('never closes a screen that lies over it, and leaves only once', () => {
  const focus = play([storyOf('a')]);
  focus(false, []);
  expect(app.router.back).not.toHaveBeenCalled();

  // Only the first return to focus may go back; the later ones find the player closed as well.
  for (const isFocused of [true, false, true]) focus(isFocused, []);
  expect(app.router.back).toHaveBeenCalledTimes(1);
});
