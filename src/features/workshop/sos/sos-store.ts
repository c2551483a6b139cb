import type { NewSosRequest, RiderSos } from '@tavo/contract/schemas/sos';
import { MINUTE_MS } from '@tavo/domain/park-time';
import { isSosClosed, SOS_STATUSES } from '@tavo/domain/sos-machine';
import { createStore } from 'zustand/vanilla';
import { createFreshLoad } from '@/core/fresh-load';
import { type ApiError, asApiError, isUnanswered } from '@/core/http/api-error';
import { quietly } from '@/core/quietly';
import type { Located } from './locator';
import type { SosApi } from './sos-api';
import type { UnansweredStore } from './unanswered-store';

export const SOS_COUNTDOWN = 3;
/** How long after the countdown the call still waits for the position. */
export const GEO_GRACE_MS = 5000;

const TICK_MS = 1000;
/** How long a start leaves the rider without the way to 112 while it asks for his calls. */
const RESUME_GRACE_MS = 5000;
/** The phone's clock and the park's are never quite the same. */
const CLOCKS_APART_MS = MINUTE_MS;
/** Calls of one rider that lie no further apart are about one emergency. */
const EMERGENCY_MS = 30 * MINUTE_MS;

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
  unanswered: UnansweredStore;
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

function placeOf({ geoStatus, lat, lon, accuracyM }: RiderSos): Located {
  if (geoStatus !== 'granted') return { status: geoStatus };
  return lat === null || lon === null
    ? { status: 'error' }
    : { status: 'granted', lat, lon, accuracyM };
}

/**
 * The call with the status that its latest list gives. A lost answer or a second press leaves the
 * park with several calls of one emergency, and it closes the spare ones while help is on its way:
 * the open one that is furthest tells how things stand.
 */
export function freshStatus(call: RiderSos, items: readonly RiderSos[]): RiderSos {
  const fresh = items.find(({ id }) => id === call.id) ?? call;
  const [furthest = fresh] = [fresh, ...items]
    .filter(({ status }) => !isSosClosed(status))
    .filter(({ createdAt }) => Math.abs(createdAt - call.createdAt) <= EMERGENCY_MS)
    .sort((a, b) => SOS_STATUSES.indexOf(b.status) - SOS_STATUSES.indexOf(a.status));
  const { status, statusUpdatedAt } = furthest;
  return { ...fresh, status, statusUpdatedAt };
}

/** One call for help, from the rider's confirmation to the park's answer. */
export function createSos(dependencies: Dependencies) {
  const { api, authorized, locate, now, schedule, onLeaveForeground, unanswered } = dependencies;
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
    keepUnanswered();
    try {
      const sos = await authorized((token) => api.send(token, body));
      if (call !== generation) return;
      unanswered.clear();
      setState({ phase: 'sent', sos });
    } catch (failure) {
      if (call !== generation) return;
      const error = asApiError(failure);
      if (!isUnanswered(error)) unanswered.clear();
      setState({ phase: 'failed', error });
    }
  }

  function keepUnanswered() {
    const sentAt = now();
    unanswered.keep({ startedAt: getState().startedAt ?? sentAt, sentAt });
  }

  /** The app ended before the answer came: finds out whether the park has got the call. */
  async function resume() {
    const left = await unanswered.load();
    if (!left || getState().startedAt !== null) return;
    const { startedAt } = left;
    const call = generation;
    const isIn = (...phases: SosState['phase'][]) =>
      call === generation && phases.includes(getState().phase);

    setState({ startedAt });
    const fail = () => {
      if (!isIn('idle')) return;
      setState({ phase: 'failed', geo: { status: 'loading' } });
      void findPosition();
    };
    const stopTimer = schedule(fail, RESUME_GRACE_MS);
    const latest = await quietly(() => authorized(api.mine));
    stopTimer();

    // The rider may have sent it again meanwhile.
    if (latest && isIn('idle', 'failed')) {
      unanswered.clear();
      const arrived = latest.items.find(({ createdAt }) => createdAt > startedAt - CLOCKS_APART_MS);
      if (arrived) return showArrived(arrived, latest.items);
    }
    fail();
  }

  function showArrived(call: RiderSos, items: readonly RiderSos[]) {
    setState({ phase: 'sent', sos: freshStatus(call, items), geo: placeOf(call), error: null });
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
    // Before `resume` it may be that of an earlier run.
    if (getState().startedAt !== null) unanswered.clear();
    setState(NO_CALL);
  }

  /** Nobody can be called any more, and the rider must not believe that somebody was. */
  function loseSignIn() {
    const { phase, startedAt } = getState();
    if (phase === 'sent' || startedAt === null) return reset();
    keepUnanswered();
    dropCall();
    setState({ ...NO_CALL, phase: 'failed', startedAt });
  }

  return {
    store,
    start,
    resume,
    reset,
    loseSignIn,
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
