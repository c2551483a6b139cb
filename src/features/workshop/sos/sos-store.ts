import type { NewSosRequest, RiderSos } from '@tavo/contract/schemas/sos';
import { createStore } from 'zustand/vanilla';
import { createFreshLoad } from '@/core/fresh-load';
import { type ApiError, asApiError } from '@/core/http/api-error';
import type { Located } from './locator';
import type { SosApi } from './sos-api';

export const SOS_COUNTDOWN = 3;
/** How long after the countdown the call still waits for the position. */
export const GEO_GRACE_MS = 5000;

const TICK_MS = 1000;

export type SosGeo = { status: 'idle' | 'loading' } | Located;

export interface SosState {
  phase: 'idle' | 'counting' | 'sending' | 'sent' | 'failed';
  count: number;
  startedAt: number | null;
  geo: SosGeo;
  sos: RiderSos | null;
  error: ApiError | null;
}

type Stop = () => void;

interface Dependencies {
  api: SosApi;
  authorized<T>(call: (accessToken: string) => Promise<T>): Promise<T>;
  /** Never fails, and opens no dialog. */
  locate(): Promise<Located>;
  now(): number;
  schedule(run: () => void, ms: number): Stop;
  onLeaveForeground(run: () => void): Stop;
}

const NO_CALL: SosState = {
  phase: 'idle',
  count: SOS_COUNTDOWN,
  startedAt: null,
  geo: { status: 'idle' },
  sos: null,
  error: null,
};

export function sosRequest(geo: SosGeo): NewSosRequest {
  switch (geo.status) {
    case 'granted':
      return { geoStatus: 'granted', lat: geo.lat, lon: geo.lon, accuracyM: geo.accuracyM };
    case 'idle':
    case 'loading':
      return { geoStatus: 'timeout' };
    default:
      return { geoStatus: geo.status };
  }
}

export const freshStatus = (call: RiderSos, items: readonly RiderSos[]): RiderSos =>
  items.find(({ id }) => id === call.id) ?? call;

/** One call for help, from the rider's confirmation to the park's answer. */
export function createSos(dependencies: Dependencies) {
  const { api, authorized, locate, now, schedule, onLeaveForeground } = dependencies;
  const store = createStore<SosState>(() => NO_CALL);
  const { getState, setState } = store;
  let generation = 0;
  /** Set from the start until the request leaves. */
  let waiting: { stopTimer: Stop; stopListening: Stop } | null = null;

  const latestCalls = createFreshLoad({
    fetch: () => authorized(api.mine),
    take: ({ items }) => setState(({ sos }) => ({ sos: sos && freshStatus(sos, items) })),
    fail: () => undefined,
  });

  function start(confirmed: boolean) {
    const { phase } = getState();
    if (!confirmed || phase === 'counting' || phase === 'sending') return;
    dropCall();
    setState({ ...NO_CALL, phase: 'counting', startedAt: now(), geo: { status: 'loading' } });
    // Android runs no timer while the app is paused: behind a lock screen the count would stand.
    waiting = { stopTimer: schedule(tick, TICK_MS), stopListening: onLeaveForeground(sendNow) };
    void findPosition();
  }

  async function findPosition() {
    const call = generation;
    const geo = await locate();
    if (call !== generation) return;
    setState({ geo });
    if (getState().phase === 'sending') sendNow();
  }

  function tick() {
    if (!waiting) return;
    const { count, geo } = getState();
    if (count > 1) {
      waiting.stopTimer = schedule(tick, TICK_MS);
      setState({ count: count - 1 });
    } else if (geo.status === 'loading') {
      waiting.stopTimer = schedule(sendNow, GEO_GRACE_MS);
      setState({ phase: 'sending' });
    } else {
      sendNow();
    }
  }

  /** The first reason to wait no longer sends the call; the later ones find nothing to do. */
  function sendNow() {
    if (!waiting) return;
    stopWaiting();
    void send();
  }

  async function send() {
    const call = generation;
    const body = sosRequest(getState().geo);
    setState({ phase: 'sending', error: null });
    try {
      const sos = await authorized((token) => api.send(token, body));
      if (call === generation) setState({ phase: 'sent', sos });
    } catch (failure) {
      const error = asApiError(failure);
      if (call === generation) setState({ phase: 'failed', error });
    }
  }

  function stopWaiting() {
    waiting?.stopTimer();
    waiting?.stopListening();
    waiting = null;
  }

  function dropCall() {
    generation += 1;
    stopWaiting();
    latestCalls.reset();
  }

  function reset() {
    dropCall();
    setState(NO_CALL);
  }

  return {
    store,
    start,
    reset,
    /** Only a countdown can be taken back. */
    cancel() {
      if (getState().phase === 'counting') reset();
    },
    async retry() {
      if (getState().phase === 'failed') await send();
    },
    async refresh() {
      if (getState().sos) await latestCalls.refresh();
    },
  };
}
