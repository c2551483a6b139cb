/*
 * Drives followForeground with fake timers, a hand-turned app state and a mocked channel, so that
 * minutes of absence pass at once. Each test calls setUp, moves the status and the clock, then
 * looks at which channel calls and callbacks came of it. The stream's state is a plain value that
 * a test sets itself: the mocked start and stop do not change it.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { AppStatus } from '@/platform/app-state/app-state.types';
import type { ChannelState } from '@/core/live/live-channel';
import {
  BACKGROUND_KEEP_MS,
  CATCH_UP_EVERY_MS,
  followForeground,
  OPENING_MS,
} from './follow-foreground';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

function setUp(current: AppStatus) {
  // Holds the one subscriber. Unsubscribing empties it, so a turn after end() reaches nobody.
  let listener: ((status: AppStatus) => void) | null = null;
  const stream: { state: ChannelState } = { state: 'open' };
  const channel = { start: vi.fn(), stop: vi.fn(), state: () => stream.state };
  const onReturn = vi.fn();
  const onMissed = vi.fn();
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
    onMissed,
  });
  const turn = (status: AppStatus) => listener?.(status);
  return { channel, stream, onReturn, onMissed, end, turn };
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

// Leaving counts from 'inactive'. The 'background' that follows 179,999 ms later must not restart
// the count, so one more millisecond makes 180,000 and stops the stream.
it('stops it after a long one, counted from the moment of leaving', () => {
  const { channel, turn } = setUp('active');
  turn('inactive');
  vi.advanceTimersByTime(BACKGROUND_KEEP_MS - 1);
  turn('background');
  vi.advanceTimersByTime(1);
  expect(channel.stop).toHaveBeenCalledTimes(1);
});

it.each([
  ['a long absence in which no timer ran', BACKGROUND_KEEP_MS],
  ['one of unknown length, when the clock was put back', -2 * BACKGROUND_KEEP_MS],
])('opens it anew after %s', (_, clockMoved) => {
  const { channel, turn } = setUp('active');
  turn('background');
  // Forgets the start made by setUp, so that the order below is measured against the start after
  // the return.
  channel.start.mockClear();
  // Moves the date without running any timer, so the stop can come only from the return itself.
  vi.setSystemTime(Date.now() + clockMoved);
  turn('active');
  expect(channel.stop).toHaveBeenCalledBefore(channel.start);
});

it('tells of missed events while no stream is open, but not behind another app', () => {
  const { channel, stream, onMissed, turn, end } = setUp('active');
  vi.advanceTimersByTime(3 * CATCH_UP_EVERY_MS);
  expect(onMissed).not.toHaveBeenCalled();
  stream.state = 'waiting';
  vi.advanceTimersByTime(3 * CATCH_UP_EVERY_MS);
  expect(onMissed).toHaveBeenCalledTimes(3);

  turn('background');
  vi.advanceTimersByTime(3 * CATCH_UP_EVERY_MS);
  expect(onMissed).toHaveBeenCalledTimes(3);
  channel.start.mockClear();
  turn('active');
  expect(channel.stop).toHaveBeenCalledBefore(channel.start);
  // The first check after a return comes after 5 seconds, not 30, and the state is still
  // 'waiting': hence the fourth call.
  vi.advanceTimersByTime(OPENING_MS);
  expect(onMissed).toHaveBeenCalledTimes(4);

  end();
  vi.advanceTimersByTime(CATCH_UP_EVERY_MS);
  expect(onMissed).toHaveBeenCalledTimes(4);
});

it('starts nothing in the background, and leaves nothing behind', () => {
  const { channel, end, turn } = setUp('background');
  expect(channel.start).not.toHaveBeenCalled();
  end();
  turn('active');
  vi.advanceTimersByTime(BACKGROUND_KEEP_MS);
  expect(channel.start).not.toHaveBeenCalled();
  // The one stop is that of end(); a second would mean that the timer set on leaving had survived.
  expect(channel.stop).toHaveBeenCalledTimes(1);
});
