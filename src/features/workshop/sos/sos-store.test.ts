import type { RiderSos, RiderSosPage } from '@tavo/contract/schemas/sos';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Located } from './locator';
import type { SosApi } from './sos-api';
import { createSos } from './sos-store';

const HERE = { status: 'granted', lat: 55, lon: 83, accuracyM: 12 } as const;
const WITH_PLACE = { geoStatus: 'granted', lat: 55, lon: 83, accuracyM: 12 };
const NO_PLACE = { geoStatus: 'timeout' };
const CALL = { id: 'a', status: 'new' } as RiderSos;

const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);
const after = <T>(ms: number, value: T) =>
  new Promise<T>((resolve) => setTimeout(() => resolve(value), ms));

function startCall(positionAfterMs: number) {
  const api = { send: vi.fn<SosApi['send']>(async () => CALL), mine: vi.fn<SosApi['mine']>() };
  const listeners = new Set<() => void>();
  const sos = createSos({
    api,
    authorized: (call) => call('token'),
    locate: () => after<Located>(positionAfterMs, HERE),
    now: () => Date.now(),
    schedule(run, ms) {
      const timer = setTimeout(run, ms);
      return () => clearTimeout(timer);
    },
    onLeaveForeground(run) {
      listeners.add(run);
      return () => listeners.delete(run);
    },
  });
  sos.start(true);
  return {
    sos,
    api,
    state: sos.store.getState,
    bodies: () => api.send.mock.calls.map(([, body]) => body),
    leaveForeground: () => listeners.forEach((run) => run()),
  };
}

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test.each([
  { position: 500, leaves: 3000, body: WITH_PLACE },
  { position: 4500, leaves: 4500, body: WITH_PLACE },
  { position: 9000, leaves: 8000, body: NO_PLACE },
])('with a position after $position ms the one call leaves after $leaves', async (row) => {
  const { sos, state, bodies } = startCall(row.position);
  await pass(row.leaves - 1);
  sos.start(true);
  expect([bodies(), state().count]).toEqual([[], 1]);
  await pass(1);
  expect(bodies()).toEqual([row.body]);
  await pass(60_000);
  expect(bodies()).toHaveLength(1);
  expect(state()).toMatchObject({ phase: 'sent', sos: CALL, geo: HERE });
});

test.each([
  { position: 100, pause: 200, body: WITH_PLACE },
  { position: 1500, pause: 200, body: NO_PLACE },
  { position: 6000, pause: 4000, body: NO_PLACE },
])('an app paused after $pause ms sends without a timer, and once only', async (row) => {
  const { api, bodies, leaveForeground } = startCall(row.position);
  api.send.mockReturnValue(after(20_000, CALL));
  await pass(row.pause);
  leaveForeground();
  expect(bodies()).toEqual([row.body]);
  leaveForeground();
  await pass(60_000);
  expect(bodies()).toHaveLength(1);
});

test('a countdown can be cancelled to its end, the wait for the position cannot', async () => {
  const early = startCall(6000);
  const late = startCall(6000);
  await pass(2999);
  early.sos.cancel();
  early.leaveForeground();
  await pass(1);
  late.sos.cancel();
  await pass(60_000);
  expect(early.state()).toMatchObject({ phase: 'idle', geo: { status: 'idle' } });
  expect([early.bodies(), late.bodies()]).toEqual([[], [WITH_PLACE]]);
});

test('a retry leaves at once, once, with the position that has come meanwhile', async () => {
  const { sos, api, state, bodies } = startCall(9000);
  api.send.mockRejectedValueOnce(new TypeError('broken'));
  await pass(10_000);
  expect(state()).toMatchObject({ phase: 'failed', error: { status: 0, code: 'unknown' } });
  await Promise.all([sos.retry(), sos.retry()]);
  expect(bodies()).toEqual([NO_PLACE, WITH_PLACE]);
  expect(state()).toMatchObject({ phase: 'sent', error: null });
});

test.each([
  ['answer', () => after(1000, CALL)],
  ['failure', () => after(1000, null).then(() => Promise.reject(new Error('lost')))],
])("the %s of an earlier sign-in's call leaves the next call alone", async (_, send) => {
  const { sos, api, state } = startCall(0);
  api.send.mockImplementationOnce(send);
  await pass(3000);
  sos.reset();
  sos.start(true);
  await pass(1500);
  expect(state()).toMatchObject({ phase: 'counting', count: 2, sos: null, error: null });
});

test('the status follows the held call only, and a slow answer does not turn it back', async () => {
  const { sos, api, state } = startCall(0);
  const page = (...items: object[]) => ({ items, nextCursor: null }) as RiderSosPage;
  await sos.refresh();
  expect(api.mine).not.toHaveBeenCalled();
  await pass(3000);

  api.mine.mockImplementationOnce(() => after(500, page({ id: 'a', status: 'accepted' })));
  api.mine.mockResolvedValueOnce(page({ id: 'b', status: 'new' }, { id: 'a', status: 'on_way' }));
  await Promise.all([sos.refresh(), sos.refresh(), pass(1000)]);
  api.mine.mockResolvedValueOnce(page()).mockRejectedValueOnce(new Error('offline'));
  await sos.refresh();
  await sos.refresh();
  expect(state()).toMatchObject({ phase: 'sent', sos: { id: 'a', status: 'on_way' } });
});
