import { createStore } from 'zustand/vanilla';
import { ApiError, DEFAULT_WAIT_SEC } from '@/core/http/api-error';
import { quietly } from '@/core/quietly';
import type { Session } from '@/core/session/create-session';
import type { PushApi } from '@/features/push/registration/push-api';
import { pidOf } from '@/features/push/registration/push-data';

/** How long a test push may take once the server has sent it. */
export const PUSH_CHECK_WAIT_MS = 60_000;
const ARRIVAL_MEMORY = 50;

export type PushCheckState =
  | { phase: 'idle' | 'sending' | 'timeout' | 'none' | 'consent' }
  | { phase: 'waiting'; ids: string[]; startedAt: number; sentAt: number }
  | { phase: 'arrived'; ms: number }
  | { phase: 'error'; code: 'too_many'; retryAfterSec: number }
  | { phase: 'error'; code: 'disabled' | 'failed' };

export const isChecking = ({ phase }: PushCheckState) => phase === 'sending' || phase === 'waiting';

interface Dependencies {
  api: Pick<PushApi, 'test' | 'ack'>;
  session: Pick<Session, 'store' | 'authorized'>;
  now: () => number;
}

/** Acknowledges every push that arrives, and so sees whether a test push does. */
export function createPushCheck({ api, session, now }: Dependencies) {
  const store = createStore<PushCheckState>(() => ({ phase: 'idle' }));
  const show = (state: PushCheckState) => store.setState(state, true);
  const showArrival = (at: number, sentAt: number) =>
    show({ phase: 'arrived', ms: Math.max(0, at - sentAt) });
  /** When each push came, oldest first. */
  const arrivals = new Map<string, number>();

  /** Settles when the server has answered; the waiting goes on after that. */
  async function runPushCheck(): Promise<void> {
    if (isChecking(store.getState())) return;
    const startedAt = now();
    show({ phase: 'sending' });
    try {
      const { ids, devices, consentNeeded, delayMs = 0 } = await session.authorized(api.test);
      if (devices > 0 && ids.length > 0) awaitTestPush(ids, startedAt, delayMs);
      else show({ phase: consentNeeded ? 'consent' : 'none' });
    } catch (error) {
      show(failureOf(error));
    }
  }

  function awaitTestPush(ids: string[], startedAt: number, delayMs: number) {
    const sentAt = startedAt + delayMs;
    // It may have overtaken the answer.
    const arrivedAt = ids.map((id) => arrivals.get(id)).find((at) => at !== undefined);
    if (arrivedAt !== undefined) return showArrival(arrivedAt, sentAt);

    const waiting: PushCheckState = { phase: 'waiting', ids, startedAt, sentAt };
    show(waiting);
    setTimeout(() => {
      if (store.getState() === waiting) show({ phase: 'timeout' });
    }, delayMs + PUSH_CHECK_WAIT_MS);
  }

  /** Once for each push; a failed acknowledgement is not repeated. */
  function ackPush(data: unknown, at = now()): void {
    const pid = pidOf(data);
    if (pid === null || arrivals.has(pid)) return;
    arrivals.set(pid, at);
    for (const old of [...arrivals.keys()].slice(0, -ARRIVAL_MEMORY)) arrivals.delete(old);

    const check = store.getState();
    if (check.phase === 'waiting' && check.ids.includes(pid)) showArrival(at, check.sentAt);
    if (session.store.getState().status !== 'signedIn') return;
    void quietly(() => session.authorized((token) => api.ack(token, pid)));
  }

  /** What it said of a missing consent is over once one is given. */
  function forgetConsent() {
    if (store.getState().phase === 'consent') show({ phase: 'idle' });
  }

  return { store, runPushCheck, ackPush, forgetConsent };
}

function failureOf(error: unknown): PushCheckState {
  const { status, retryAfterSec = DEFAULT_WAIT_SEC }: Partial<ApiError> =
    error instanceof ApiError ? error : {};
  if (status === 429) return { phase: 'error', code: 'too_many', retryAfterSec };
  return { phase: 'error', code: status === 503 ? 'disabled' : 'failed' };
}
