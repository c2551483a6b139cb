import { REQUEST_TIMEOUT_MS } from '../http/api-client';
import { ApiError } from '../http/api-error';
import { retryPause } from '../retry-pause';
import { READY_EVENT } from './events';

/**
 * An open stream is replaced at most this often. Each `ready` sets off loads, and one call that keeps
 * failing among them would have the network "come back" without end.
 */
export const REOPEN_GAP_MS = 20_000;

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
  /** The stream ended, or could not be opened. */
  onLost?(): void;
  /** Runs `task` later; gives back the way to cancel it. */
  schedule?: (task: () => void, ms: number) => () => void;
}

export type LiveChannel = ReturnType<typeof createLiveChannel>;

/** Keeps one event stream open, whatever happens to the network, until it is stopped. */
export function createLiveChannel(options: LiveChannelOptions) {
  const { open, authorized, onEvent, onLost, schedule = runAfter } = options;
  const baseUrl = options.baseUrl.replace(/\/+$/, '');

  let state: ChannelState = 'idle';
  let path: string | null = null;
  let failures = 0;
  /** A 403 has brought a new token, and no stream has opened since: one more would change nothing. */
  let hasRenewed = false;
  /** Raised by every stop: whatever began before it must not act any more. */
  let generation = 0;
  let closeStream = () => {};
  let cancelRetry = () => {};
  let isTellingReady = false;
  let reopenGap: { isReopenDue: boolean } | null = null;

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

  /** Settles when the server has said `ready`, when it refused or kept silent, or when the stream is closed. */
  function openStream(url: string, accessToken: string, isCurrent: () => boolean): Promise<void> {
    closeStream();
    return new Promise((resolve, reject) => {
      let isReady = false;
      const fail = (status: number | null) => {
        reject(refusalOf(status));
        closeStream();
      };
      const stream = open(url, accessToken, {
        onEvent(type, id) {
          if (!isCurrent()) return;
          if (type === READY_EVENT && !isReady) {
            isReady = true;
            failures = 0;
            hasRenewed = false;
            state = 'open';
            cancelDeadline();
            resolve();
          }
          tell(type, id);
        },
        onError(status) {
          if (!isCurrent()) return;
          if (isReady) retryLater();
          else fail(status);
        },
      });
      const cancelDeadline = schedule(() => fail(null), REQUEST_TIMEOUT_MS);
      closeStream = () => {
        closeStream = () => {};
        cancelDeadline();
        stream.close();
        resolve();
      };
    });
  }

  /**
   * After an "unauthorized", `authorized` fetches a fresh token and opens once more. That also helps
   * when the user's role was changed on another device: the new token comes with the role.
   */
  function refusalOf(status: number | null): ApiError {
    const needsToken = status === 401 || (status === 403 && !hasRenewed);
    if (status === 403) hasRenewed = true;
    return needsToken
      ? new ApiError(401, 'unauthorized')
      : new ApiError(status ?? 0, 'live_failed');
  }

  function tell(type: string, id: string | null) {
    isTellingReady = type === READY_EVENT;
    try {
      onEvent(type, id);
    } finally {
      isTellingReady = false;
    }
  }

  function retryLater() {
    closeStream();
    state = 'waiting';
    const pause = retryPause(failures);
    failures += 1;
    const scheduledIn = generation;
    cancelRetry = schedule(() => {
      if (generation === scheduledIn) void connect();
    }, pause);
    onLost?.();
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

  /**
   * The network is back: a pause need not be waited out, and a stream that seems open may have died
   * unnoticed. Not so when it is the stream's own `ready` that brought the news.
   */
  function reopen() {
    const served = path;
    if (served === null || isTellingReady) return;
    if (state === 'open') {
      if (reopenGap) {
        reopenGap.isReopenDue = true;
        return;
      }
      beginReopenGap();
    }
    stop();
    start(served);
  }

  function beginReopenGap() {
    const gap = { isReopenDue: false };
    reopenGap = gap;
    schedule(() => {
      reopenGap = null;
      if (gap.isReopenDue) reopen();
    }, REOPEN_GAP_MS);
  }

  return { start, stop, reopen, state: () => state };
}

function runAfter(task: () => void, ms: number): () => void {
  const timer = setTimeout(task, ms);
  return () => clearTimeout(timer);
}
