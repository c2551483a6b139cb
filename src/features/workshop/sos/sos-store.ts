import type { NewSosRequest, RiderSos } from '@tavo/contract/schemas/sos';
import { MINUTE_MS } from '@tavo/domain/park-time';
import { isSosClosed, SOS_STATUSES } from '@tavo/domain/sos-machine';
import { createStore } from 'zustand/vanilla';
import { createFreshLoad } from '@/core/fresh-load';
import { type ApiError, asApiError, isGone, isUnanswered } from '@/core/http/api-error';
import type { LastCallStore } from './last-call-store';
import type { Located } from './locator';
import type { SosApi } from './sos-api';

export const SOS_COUNTDOWN = 3;
/** How long after the countdown the call still waits for the position. */
export const GEO_GRACE_MS = 5000;

const TICK_MS = 1000;
/** How long it looks for a call whose answer got lost. */
const LOOK_UP_MS = 5000;
/** What we know of the park's clock is never quite right. */
const CLOCKS_APART_MS = 10_000;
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
  /** By the park's clock. */
  now(): number;
  schedule(run: () => void, ms: number): Stop;
  onLeaveForeground(run: () => void): Stop;
  lastCall: LastCallStore;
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
 * The call as the park lists it. A lost answer can leave it with several calls of one press, all
 * younger than `since`, and it closes the spare ones while help is on its way: the open one that is
 * furthest tells how things stand. If the press was a false alarm, so do the earlier ones of the same
 * emergency: help may be on its way by them.
 */
function freshStatus(call: RiderSos, items: readonly RiderSos[], since: number): RiderSos {
  const fresh = items.find(({ id }) => id === call.id) ?? call;
  const ofPress = [fresh, ...items.filter(({ createdAt }) => createdAt > since)];
  const isFalseAlarm = ofPress.every(({ status }) => status === 'false_alarm');
  const ofEmergency = items.filter(({ createdAt }) => createdAt >= call.createdAt - EMERGENCY_MS);
  const [furthest = fresh] = (isFalseAlarm ? ofEmergency : ofPress)
    .filter(({ status }) => !isSosClosed(status))
    .sort((a, b) => SOS_STATUSES.indexOf(b.status) - SOS_STATUSES.indexOf(a.status));
  const { status, statusUpdatedAt } = furthest;
  return { ...fresh, status, statusUpdatedAt };
}

/** The park is being asked for help, or has not closed the call yet. */
export const isCallOpen = ({ phase, sos }: SosState) =>
  phase === 'sending' || (phase === 'sent' && !(sos && isSosClosed(sos.status)));

/** One call for help, from the rider's confirmation to the park's answer. */
export function createSos(dependencies: Dependencies) {
  const { api, authorized, locate, now, schedule, onLeaveForeground, lastCall } = dependencies;
  const store = createStore<SosState>(() => NO_CALL);
  const { getState, setState } = store;
  let generation = 0;
  let answersOfPark = 0;
  /** Set from the start until the request leaves. */
  let waiting: { stopTimer: Stop; stopListening: Stop } | null = null;

  const latestCalls = createFreshLoad({
    fetch: () => authorized(api.mine),
    take({ items }) {
      answersOfPark += 1;
      takeLatest(items);
    },
    fail: () => undefined,
  });

  function start(confirmed: boolean) {
    const { phase, sos } = getState();
    if (!confirmed || phase === 'counting' || phase === 'sending') return;
    dropCall();
    const startedAt = now();
    lastCall.begin(startedAt, Math.max(startedAt - CLOCKS_APART_MS, sos?.createdAt ?? 0));
    setState({ ...NO_CALL, phase: 'counting', startedAt, geo: { status: 'loading' } });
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

  async function send(isRepeat = false): Promise<void> {
    const call = generation;
    const isUnsettled = () => call === generation && getState().phase === 'sending';
    const { geo, startedAt } = getState();
    const body = sosRequest(geo);
    setState({ phase: 'sending', error: null });
    lastCall.change({ sentAt: now(), isRead: false });
    try {
      const sos = await authorized(async (token) => {
        const answer = await api.send(token, body);
        // His sign-in may have ended meanwhile, and he been told that the call was lost.
        const isLast = lastCall.store.getState().call?.startedAt === startedAt;
        if (isLast) lastCall.change({ hasArrived: true, isRead: false });
        return answer;
      });
      if (isUnsettled()) setState({ phase: 'sent', sos });
    } catch (failure) {
      const error = asApiError(failure);
      const hasLooked = isUnsettled() && isUnanswered(error) && (await lookUp());
      if (!isUnsettled()) return;
      // The phone may be in a pocket by now. Should the first call arrive yet, two are better than none.
      if (hasLooked && !isRepeat) return send(true);
      setState({ phase: 'failed', error });
    }
  }

  /**
   * The park may have a call that no answer tells of: then it counts as sent. Gives whether the park
   * has answered; nobody waits for that for long.
   */
  function lookUp() {
    return new Promise<boolean>((resolve) => {
      const before = answersOfPark;
      const end = () => resolve(answersOfPark > before);
      const stopTimer = schedule(end, LOOK_UP_MS);
      void latestCalls.refresh().then(stopTimer).then(end);
    });
  }

  async function retry() {
    if (getState().phase !== 'failed') return;
    const call = generation;
    setState({ phase: 'sending' });
    waiting = {
      stopTimer: schedule(sendNow, LOOK_UP_MS),
      stopListening: onLeaveForeground(sendNow),
    };
    await latestCalls.refresh();
    if (call === generation) sendNow();
  }

  function takeLatest(items: readonly RiderSos[]) {
    const { sos, phase } = getState();
    const { call } = lastCall.store.getState();
    const since = call?.since ?? Infinity;
    if (sos) return setState({ sos: freshStatus(sos, items, since) });
    const arrived = items.find(({ createdAt }) => createdAt > since);
    // One that had arrived before this start, and isn't his.
    if (!arrived && phase === 'sent') reset();
    if (!arrived) return;
    stopWaiting();
    // He may have closed the page that called it lost.
    if (!call?.hasArrived) lastCall.change({ hasArrived: true, isRead: false });
    const latest = freshStatus(arrived, items, since);
    setState({ phase: 'sent', sos: latest, geo: placeOf(arrived), error: null });
  }

  /** Comes back to the call that an earlier run of the app, or an earlier sign-in, has left. */
  async function resume() {
    const left = await lastCall.load();
    if (!left || getState().startedAt !== null) return;
    const call = generation;
    const isUnsettled = () => call === generation && getState().phase === 'idle';
    setState({ startedAt: left.startedAt });

    function settle() {
      if (!isUnsettled()) return;
      if (left?.hasArrived) return setState({ phase: 'sent' });
      setState({ phase: 'failed', geo: { status: 'loading' } });
      void findPosition();
    }
    // Nobody waits for a page that he has closed, and the park may say that it wasn't his.
    if (!left.isRead) void lastCall.overdue.then(settle);
    const latest = await authorized(api.mine).catch((error: unknown) =>
      // Who has not registered yet has called nobody.
      isGone(error) ? { items: [] } : null,
    );
    if (latest && call === generation) takeLatest(latest.items);
    // He knows that it was lost, or it was never his.
    if (latest && isUnsettled() && (left.isRead || left.hasArrived)) return reset();
    settle();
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
    if (getState().startedAt !== null) lastCall.clear();
    setState(NO_CALL);
  }

  /** Only a countdown can be taken back. */
  function cancel() {
    if (getState().phase === 'counting') reset();
  }

  return {
    store,
    start,
    retry,
    resume,
    reset,
    /** Nothing can be sent any more; what was, the device keeps for the rider and his next sign-in. */
    loseSignIn() {
      dropCall();
      setState(NO_CALL);
      lastCall.age();
    },
    cancel,
    /** The rider has closed the call's page: he knows what it said. */
    leave() {
      cancel();
      const { phase } = getState();
      if (phase === 'sent' || phase === 'failed') lastCall.change({ isRead: true });
    },
    async refresh() {
      const { phase } = getState();
      if (phase === 'sent' || phase === 'failed') await latestCalls.refresh();
    },
  };
}
