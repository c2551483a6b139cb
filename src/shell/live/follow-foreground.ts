import type { LiveChannel } from '@/core/live/live-channel';
import { startStopwatch } from '@/core/stopwatch';
import type { AppStateSource } from '@/platform/app-state/app-state.types';

/** The stream outlives a short look at another app. */
export const BACKGROUND_KEEP_MS = 180_000;

/** How often a user in front of the app without a stream gets the news all the same. */
export const CATCH_UP_EVERY_MS = 30_000;

/** A stream that opens so soon after a return brings the news itself. */
export const OPENING_MS = 5000;

interface Follower {
  appState: AppStateSource;
  channel: Pick<LiveChannel, 'start' | 'stop' | 'state'>;
  /** The app came back. */
  onReturn(): void;
  /** No stream is open, so events have been missed. */
  onMissed(): void;
}

/** Keeps the stream of `path` open while the app is in front; gives back the way to end it. */
export function followForeground(
  path: string,
  { appState, channel, onReturn, onMissed }: Follower,
) {
  /** Null while the app is in front. */
  let awayFor: (() => number) | null = null;
  let stopLater: ReturnType<typeof setTimeout> | undefined;
  let nextCheck: ReturnType<typeof setTimeout> | undefined;

  function checkIn(ms: number) {
    nextCheck = setTimeout(() => {
      checkIn(CATCH_UP_EVERY_MS);
      if (channel.state() !== 'open') onMissed();
    }, ms);
  }

  function leave() {
    if (awayFor) return;
    awayFor = startStopwatch();
    clearTimeout(nextCheck);
    stopLater = setTimeout(channel.stop, BACKGROUND_KEEP_MS);
  }

  function comeBack(awayMs: number) {
    clearTimeout(stopLater);
    awayFor = null;
    // Android runs no timers in the background, where the connection may have died unnoticed. And a
    // pause before the next attempt need not be waited out.
    if (awayMs >= BACKGROUND_KEEP_MS || channel.state() === 'waiting') channel.stop();
    channel.start(path);
    checkIn(OPENING_MS);
    onReturn();
  }

  if (appState.current() === 'active') {
    channel.start(path);
    checkIn(CATCH_UP_EVERY_MS);
  } else {
    leave();
  }
  const unsubscribe = appState.subscribe((status) => {
    if (status !== 'active') leave();
    else if (awayFor) comeBack(awayFor());
  });
  return () => {
    unsubscribe();
    clearTimeout(stopLater);
    clearTimeout(nextCheck);
    channel.stop();
  };
}
