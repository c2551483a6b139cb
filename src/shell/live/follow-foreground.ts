import type { LiveChannel } from '@/core/live/live-channel';
import type { AppStateSource, AppStatus } from '@/platform/app-state/app-state.types';

/** The stream outlives a short look at another app. */
export const BACKGROUND_KEEP_MS = 180_000;

interface Follower {
  appState: AppStateSource;
  channel: Pick<LiveChannel, 'start' | 'stop'>;
  /** The app came back. */
  onReturn(): void;
}

/** Keeps the stream of `path` open while the app is in front; gives back the way to end it. */
export function followForeground(path: string, { appState, channel, onReturn }: Follower) {
  let leftAt: number | null = null;
  let stopLater: ReturnType<typeof setTimeout> | undefined;

  function follow(status: AppStatus) {
    if (status !== 'active') {
      if (leftAt !== null) return;
      leftAt = Date.now();
      stopLater = setTimeout(channel.stop, BACKGROUND_KEEP_MS);
      return;
    }
    clearTimeout(stopLater);
    // Android runs no timers in the background, where the connection may have died unnoticed.
    if (leftAt !== null && Date.now() - leftAt >= BACKGROUND_KEEP_MS) channel.stop();
    channel.start(path);
    if (leftAt !== null) onReturn();
    leftAt = null;
  }

  follow(appState.current());
  const unsubscribe = appState.subscribe(follow);
  return () => {
    unsubscribe();
    clearTimeout(stopLater);
    channel.stop();
  };
}
