/*
 * Repeats the check of an incoming call at an interval, and also when the app comes back, until a
 * sign-in answer or a final error. The answer goes through `accept`, and its outcome reaches the
 * handlers unless the caller has stopped the poll.
 */
import type { CallInCheckResponse, VerifyResponse } from '@tavo/contract/schemas/auth';
import { ApiError, isNetworkError } from '../http/api-error';

export const CALL_IN_POLL_MS = 3000;

export type LoginOutcome = 'signedIn' | 'password';

export interface CallInHandlers {
  onDone(outcome: LoginOutcome): void;
  onError(error: unknown): void;
}

export interface CallInPoller {
  check(checkId: string): Promise<CallInCheckResponse>;
  accept(answer: VerifyResponse): Promise<LoginOutcome>;
  /** Runs the callback whenever the app comes back; gives back the way to stop. */
  onResume?: (check: () => void) => () => void;
  intervalMs?: number;
}

export const callInDone = (answer: CallInCheckResponse): answer is VerifyResponse =>
  !('status' in answer);

/**
 * A lost connection, a 429 or a 5xx may pass, so polling goes on; a 401, for one, ends it.
 */
export function callInPollVerdict(error: unknown): 'retry' | 'stop' {
  if (isNetworkError(error)) return 'retry';
  const busy = error instanceof ApiError && (error.status === 429 || error.status >= 500);
  return busy ? 'retry' : 'stop';
}

/** Asks whether the call has arrived until it has, or until asking again is pointless. */
export function pollCallInWith(
  poller: CallInPoller,
  checkId: string,
  handlers: CallInHandlers,
): () => void {
  let stopped = false;
  // Keeps a slow check from overlapping with the next tick or a return to the app.
  let busy = false;

  const timer = setInterval(() => void tick(), poller.intervalMs ?? CALL_IN_POLL_MS);
  const stopResuming = poller.onResume?.(() => void tick());

  function endChecks() {
    clearInterval(timer);
    stopResuming?.();
  }

  async function tick() {
    if (stopped || busy) return;
    busy = true;
    let answer: CallInCheckResponse;
    try {
      answer = await poller.check(checkId);
    } catch (error) {
      busy = false;
      if (stopped || callInPollVerdict(error) === 'retry') return;
      stop();
      handlers.onError(error);
      return;
    }
    if (stopped || !callInDone(answer)) {
      busy = false;
      return;
    }
    // `busy` stays true from here on, so the answer is accepted only once.
    endChecks();
    poller.accept(answer).then(
      (outcome) => {
        if (!stopped) handlers.onDone(outcome);
      },
      (error: unknown) => {
        if (!stopped) handlers.onError(error);
      },
    );
  }

  // An `accept` already running isn't cancelled, but its outcome is no longer reported.
  function stop() {
    stopped = true;
    endChecks();
  }

  return stop;
}
