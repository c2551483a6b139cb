import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { AppStatus } from '@/platform/app-state/app-state.types';
import { BACKGROUND_KEEP_MS, followForeground } from './follow-foreground';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

function setUp(current: AppStatus) {
  let listener: ((status: AppStatus) => void) | null = null;
  const channel = { start: vi.fn(), stop: vi.fn() };
  const onReturn = vi.fn();
  const end = followForeground('/me/events', {
    appState: {
      current: () => current,
      subscribe(next) {
        listener = next;
        return () => void (listener = null);
      },
    },
    channel,
    onReturn,
  });
  return { channel, onReturn, end, turn: (status: AppStatus) => listener?.(status) };
}

it('keeps the stream over a short absence', () => {
  const { channel, onReturn, turn } = setUp('active');
  expect(channel.start).toHaveBeenCalledWith('/me/events');
  expect(onReturn).not.toHaveBeenCalled();
  turn('inactive');
  turn('background');
  vi.advanceTimersByTime(BACKGROUND_KEEP_MS - 1);
  turn('active');
  vi.advanceTimersByTime(BACKGROUND_KEEP_MS);
  expect(channel.stop).not.toHaveBeenCalled();
  expect(onReturn).toHaveBeenCalledTimes(1);
});

it('stops it after a long one, counted from the moment of leaving', () => {
  const { channel, turn } = setUp('active');
  turn('inactive');
  vi.advanceTimersByTime(BACKGROUND_KEEP_MS - 1);
  turn('background');
  vi.advanceTimersByTime(1);
  expect(channel.stop).toHaveBeenCalledTimes(1);
});

it('opens it anew after a long absence in which no timer ran', () => {
  const { channel, turn } = setUp('active');
  turn('background');
  channel.start.mockClear();
  vi.setSystemTime(Date.now() + BACKGROUND_KEEP_MS);
  turn('active');
  expect(channel.stop).toHaveBeenCalledBefore(channel.start);
});

it('starts nothing in the background, and leaves nothing behind', () => {
  const { channel, end, turn } = setUp('background');
  expect(channel.start).not.toHaveBeenCalled();
  end();
  turn('active');
  vi.advanceTimersByTime(BACKGROUND_KEEP_MS);
  expect(channel.start).not.toHaveBeenCalled();
  expect(channel.stop).toHaveBeenCalledTimes(1);
});
