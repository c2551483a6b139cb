import type { LiveChannel } from '@/core/live/live-channel';
import type { AppStateSource, AppStatus } from '@/platform/app-state.types';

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
  let last = appState.current();
  let stopLater: ReturnType<typeof setTimeout> | undefined;

  function follow(status: AppStatus) {
    if (status === 'active') {
      clearTimeout(stopLater);
      stopLater = undefined;
      channel.start(path);
      if (last !== 'active') onReturn();
    } else {
      stopLater ??= setTimeout(channel.stop, BACKGROUND_KEEP_MS);
    }
    last = status;
  }

  follow(last);
  const unsubscribe = appState.subscribe(follow);
  return () => {
    unsubscribe();
    clearTimeout(stopLater);
    channel.stop();
  };
}
