import { ApiError } from '../http/api-error';
import { READY_EVENT } from './events';

/** Pauses before the first, second, third and every further attempt to reconnect. */
export const RETRY_MS = [1000, 3000, 10_000, 30_000] as const;

export type ChannelState = 'idle' | 'connecting' | 'open' | 'waiting';

export interface StreamHandlers {
  onEvent(type: string, id: string | null): void;
  /** `status` is the HTTP status of a refusal, null when the connection failed. */
  onError(status: number | null): void;
}

export interface LiveChannelOptions {
  baseUrl: string;
  open(url: string, accessToken: string, handlers: StreamHandlers): { close(): void };
  authorized<T>(call: (accessToken: string) => Promise<T>): Promise<T>;
  onEvent(type: string, id: string | null): void;
  /** Runs `task` later; gives back the way to cancel it. */
  schedule?: (task: () => void, ms: number) => () => void;
}

export type LiveChannel = ReturnType<typeof createLiveChannel>;

/** Keeps one event stream open, whatever happens to the network, until it is stopped. */
export function createLiveChannel(options: LiveChannelOptions) {
  const { open, authorized, onEvent, schedule = runAfter } = options;
  const baseUrl = options.baseUrl.replace(/\/+$/, '');

  let state: ChannelState = 'idle';
  let path: string | null = null;
  let failures = 0;
  /** Raised by every stop: whatever began before it must not act any more. */
  let generation = 0;
  let closeStream = () => {};
  let cancelRetry = () => {};

  async function connect() {
    const attempt = generation;
    const isCurrent = () => generation === attempt;
    const url = `${baseUrl}${path}`;
    state = 'connecting';
    try {
      await authorized(async (accessToken) => {
        if (isCurrent()) await openStream(url, accessToken, isCurrent);
      });
    } catch {
      if (isCurrent()) retryLater();
    }
  }

  /** Settles when the server has said `ready`, when it refused, or when the stream is closed. */
  function openStream(url: string, accessToken: string, isCurrent: () => boolean): Promise<void> {
    closeStream();
    return new Promise((resolve, reject) => {
      let isReady = false;
      const stream = open(url, accessToken, {
        onEvent(type, id) {
          if (!isCurrent()) return;
          if (type === READY_EVENT && !isReady) {
            isReady = true;
            failures = 0;
            state = 'open';
            resolve();
          }
          onEvent(type, id);
        },
        onError(status) {
          if (!isCurrent()) return;
          if (isReady) {
            retryLater();
            return;
          }
          reject(refusalOf(status));
          closeStream();
        },
      });
      closeStream = () => {
        closeStream = () => {};
        stream.close();
        resolve();
      };
    });
  }

  function retryLater() {
    closeStream();
    state = 'waiting';
    const pause = RETRY_MS[Math.min(failures, RETRY_MS.length - 1)] ?? 0;
    failures += 1;
    const scheduledIn = generation;
    cancelRetry = schedule(() => {
      if (generation === scheduledIn) void connect();
    }, pause);
  }

  function start(nextPath: string) {
    if (path === nextPath && state !== 'idle') return;
    stop();
    path = nextPath;
    void connect();
  }

  function stop() {
    generation += 1;
    cancelRetry();
    closeStream();
    path = null;
    failures = 0;
    state = 'idle';
  }

  return { start, stop, state: () => state };
}

/** A 401 makes `authorized` fetch a fresh token and open once more. */
function refusalOf(status: number | null): ApiError {
  return status === 401
    ? new ApiError(401, 'unauthorized')
    : new ApiError(status ?? 0, 'live_failed');
}

function runAfter(task: () => void, ms: number): () => void {
  const timer = setTimeout(task, ms);
  return () => clearTimeout(timer);
}
