/*
 * Takes a rider's call through its life on fake time: countdown, wait for the position, sending,
 * loss, retry, pause of the app, end of the sign-in and restart. `startApp` joins the real store,
 * last-call record and park clock to a fake API and a map that serves as the device's storage; a
 * second start with the same map, or a copy, plays a restart. Most times add up from the same
 * parts: the count takes 3 s, and the call waits for a position until 8 s after its start.
 */
import type { RiderSos, RiderSosPage } from '@tavo/contract/schemas/sos';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { createParkClock } from '@/core/park-clock';
import { createLastCall, type LastCall } from './last-call-store';
import type { Located } from './locator';
import type { SosApi } from './sos-api';
import { createSos } from './sos-store';

const HERE = { status: 'granted', lat: 55, lon: 83, accuracyM: 12 } as const;
const WITH_PLACE = { geoStatus: 'granted', lat: 55, lon: 83, accuracyM: 12 };
/**
 * What the body says when the call leaves before the position is known.
 */
const NO_PLACE = { geoStatus: 'timeout' };
const CALL = { id: 'a', status: 'new', createdAt: 0 } as RiderSos;
const ARRIVED = { ...CALL, ...WITH_PLACE, status: 'accepted' };
const LOST = { phase: 'failed', geo: HERE };
const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

/**
 * Promises settle along the way, so `pass(0)` is enough to let an answer or a write to storage
 * through.
 */
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);
const after = <T>(ms: number, value: T) =>
  new Promise<T>((resolve) => setTimeout(() => resolve(value), ms));

/** One start of the app on a device whose storage outlives it. */
function startApp(positionAfterMs: number, device = new Map<string, string>()) {
  const storage = {
    getItem: async (key: string) => device.get(key) ?? null,
    setItem: async (key: string, value: string) => void device.set(key, value),
    removeItem: async (key: string) => void device.delete(key),
  };
  // `send` succeeds unless a test says otherwise; `mine` has no answer of its own, so a test that
  // depends on the park's list must give one.
  const api = { send: vi.fn<SosApi['send']>(async () => CALL), mine: vi.fn<SosApi['mine']>() };
  const listeners = new Set<() => void>();
  const clock = createParkClock({ storage });
  const lastCall = createLastCall(storage, clock);
  const sos = createSos({
    api,
    authorized: (call) => call('token'),
    // The delay counts from the moment the store asks, which is the start of the countdown: a
    // position after 4500 ms comes 1500 ms after the count has ended.
    locate: () => after<Located>(positionAfterMs, HERE),
    now: clock.now,
    schedule(run, ms) {
      const timer = setTimeout(run, ms);
      return () => clearTimeout(timer);
    },
    onLeaveForeground(run) {
      listeners.add(run);
      return () => listeners.delete(run);
    },
    lastCall,
  });
  return {
    sos,
    device,
    /** The outcome that stands on the device. */
    kept: (): LastCall | null => JSON.parse(device.get('tavo.sos') ?? 'null'),
    lastCall,
    clock,
    api,
    state: sos.store.getState,
    bodies: () => api.send.mock.calls.map(([, body]) => body),
    // Runs the listeners at once, without a timer or a promise, so a test can see what was sent
    // before the pause took hold.
    leaveForeground: () => listeners.forEach((run) => run()),
  };
}

function startCall(positionAfterMs: number) {
  const app = startApp(positionAfterMs);
  app.sos.start(true);
  return app;
}

const pageOf = (...items: object[]) => ({ items, nextCursor: null }) as RiderSosPage;
const notRegistered = () => Promise.reject(new ApiError(404, 'not_registered'));
const noAnswer = () => Promise.reject(new ApiError(0, 'network'));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test.each([
  { position: 500, leaves: 3000, body: WITH_PLACE },
  { position: 4500, leaves: 4500, body: WITH_PLACE },
  { position: 9000, leaves: 8000, body: NO_PLACE },
])('with a position after $position ms the one call leaves after $leaves', async (row) => {
  const { sos, state, bodies } = startCall(row.position);
  await pass(row.leaves - 1);
  // A second start during the call must change nothing: the count stays at 1 and one body leaves.
  // In the last row that body has no place, yet the state ends with `HERE`, because the position
  // that comes at 9 s is still taken in.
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
  // Checked with no wait in between: a paused app can't count on its timers, so the request has to
  // go out within the listener itself. The answer takes 20 s, so the second pause finds the call
  // still being sent and must not send it again.
  expect(bodies()).toEqual([row.body]);
  leaveForeground();
  await pass(60_000);
  expect(bodies()).toHaveLength(1);
});

test('a countdown can be cancelled to its end, the wait for the position cannot', async () => {
  const early = startCall(6000);
  const late = startCall(6000);
  // One millisecond decides. Cancelled at 2999 ms the call is gone, and a pause after that sends
  // nothing; cancelled at 3000 ms it goes on waiting and leaves at 6000 ms with its place.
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
  // An error that is no `ApiError` shows as status 0 with the code `unknown`. The first body left
  // at 8 s without a place; by the retry at 10 s the position of 9 s is there, and two presses
  // make one request.
  api.send.mockRejectedValueOnce(new TypeError('broken'));
  await pass(10_000);
  expect(state()).toMatchObject({ phase: 'failed', error: { status: 0, code: 'unknown' } });
  await Promise.all([sos.retry(), sos.retry(), pass(0)]);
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
  // The first call left at 3000 ms and its answer is due at 4000 ms, when the second is already
  // counting. At 4500 ms the second has run for 1500 ms, hence a count of 2, with no trace of the
  // first.
  sos.reset();
  sos.start(true);
  await pass(1500);
  expect(state()).toMatchObject({ phase: 'counting', count: 2, sos: null, error: null });
});

test('a slow answer, or one without the call, does not turn the status back', async () => {
  const { sos, api, state } = startCall(0);
  await sos.refresh();
  expect(api.mine).not.toHaveBeenCalled();
  await pass(3000);

  // The first request is answered after the second, with an older status. `on_way` must survive
  // that, and also the empty list and the failure that follow.
  api.mine.mockImplementationOnce(() => after(500, pageOf({ id: 'a', status: 'accepted' })));
  api.mine.mockResolvedValueOnce(pageOf({ id: 'b', status: 'new' }, { id: 'a', status: 'on_way' }));
  await Promise.all([sos.refresh(), sos.refresh(), pass(1000)]);
  api.mine.mockResolvedValueOnce(pageOf()).mockRejectedValueOnce(new Error('offline'));
  await sos.refresh();
  await sos.refresh();
  expect(state()).toMatchObject({ phase: 'sent', sos: { id: 'a', status: 'on_way' } });
});

test.each([
  { own: 'resolved', others: [['on_way', 1]], shown: 'on_way' },
  { own: 'accepted', others: [['new', 1]], shown: 'accepted' },
  { own: 'resolved', others: [['false_alarm', 1]], shown: 'resolved' },
  // Staff have left an earlier call open.
  { own: 'new', others: [['accepted', -25]], shown: 'new' },
  // He has pressed twice, and they drive on by the first call.
  { own: 'false_alarm', others: [['on_way', -25]], shown: 'on_way' },
  { own: 'false_alarm', others: [['on_way', -31]], shown: 'false_alarm' },
  { own: 'false_alarm', others: [['resolved', -25]], shown: 'false_alarm' },
  {
    own: 'false_alarm',
    others: [
      ['resolved', 1],
      ['on_way', -25],
    ],
    shown: 'false_alarm',
  },
  { own: 'resolved', others: [['accepted', -25]], shown: 'resolved' },
])('a call that is $own, beside $others, shows as $shown', async ({ own, others, shown }) => {
  // Far enough from zero for the earlier calls in the table to have a time above it. The minutes
  // in the table count from the shown call: a later open call lends its status to one that is
  // over, while an earlier one does so only for a false alarm, at 25 minutes but not at 31.
  vi.setSystemTime(1000 * MINUTE);
  const { sos, api, state } = startCall(0);
  const call = { ...CALL, createdAt: Date.now() + 3000 };
  api.send.mockResolvedValue(call);
  await pass(3000);
  const items = others.map(([status, minutes], index) => ({
    ...call,
    id: `${index}`,
    status,
    createdAt: call.createdAt + Number(minutes) * MINUTE,
  }));
  api.mine.mockResolvedValue(pageOf(...items, { ...call, status: own }));
  await sos.refresh();
  // The id stays that of his own call: only the status is borrowed.
  expect(state().sos).toMatchObject({ id: 'a', status: shown });
});

test.each([
  ['counting', 1000],
  ['sending', 3000],
  ['failed', 9000],
])(
  'a sign-in that ends while the call is %s ends it, and leaves the rider to be told',
  async (phase, ms) => {
    const { sos, api, state, bodies, kept, lastCall } = startCall(0);
    api.send.mockImplementation(() => after(5000, null).then(noAnswer));
    await pass(ms);
    expect(state().phase).toBe(phase);
    // Whatever had left by then must stay the only sending: a lost sign-in ends the waiting and
    // the repeating, yet keeps the record unread, so that the rider can still be told.
    const sent = bodies().length;

    sos.loseSignIn();
    await pass(MINUTE);
    expect([state().phase, bodies().length]).toEqual(['idle', sent]);
    expect(kept()).toMatchObject({ hasArrived: false, isRead: false });

    // The app was left open with the page that said so.
    await pass(30 * MINUTE);
    // More than 31 minutes have passed since the call was last tried. News lasts 30, and as the
    // park never confirmed this call, the record goes altogether.
    sos.loseSignIn();
    expect(lastCall.store.getState().call).toBeNull();
  },
);

test('an answer that comes after the end of the sign-in still tells that the call arrived', async () => {
  const { sos, api, kept } = startCall(0);
  api.send.mockReturnValue(after(2000, CALL));
  // The call left at 3 s and its answer comes at 5 s, a second after the sign-in was lost.
  await pass(4000);
  sos.loseSignIn();
  await pass(2000);
  expect(kept()).toMatchObject({ hasArrived: true, isRead: false });
});

/**
 * A function rather than a value, so that the call is dated when the park is asked, which makes it
 * later than the start of the call under test.
 */
const arrivedNow = async () => pageOf({ ...ARRIVED, createdAt: Date.now() });

test('a call whose answer got lost counts as sent once the park lists it, and is sent once', async () => {
  const { sos, api, state, bodies } = startCall(0);
  api.send.mockImplementation(noAnswer);
  api.mine.mockImplementation(arrivedNow);
  await pass(3000);
  expect(state()).toMatchObject({ phase: 'sent', sos: { status: 'accepted' }, error: null });

  sos.start(true);
  api.mine.mockImplementation(noAnswer);
  await pass(3000);
  expect(state().phase).toBe('failed');
  api.mine.mockImplementation(arrivedNow);
  // A retry looks at the park's list before it sends. The call is there, so the number of bodies
  // stays at two, one for each start.
  void sos.retry();
  await pass(0);
  expect([state().phase, bodies().length]).toEqual(['sent', 2]);
});

const cut = noAnswer;
const nothingThere = async () => pageOf();

// An empty list is the one answer that allows a second sending without the rider, and only one:
// the third lost answer in the second row is never used. Silence proves nothing, so there the call
// fails and a repeat is left to him.
test.each([
  ['knows of no call', nothingThere, [cut], 2, 'sent'],
  ['knows of no call, twice', nothingThere, [cut, cut, cut], 2, 'failed'],
  ['has the call', arrivedNow, [cut], 1, 'sent'],
  ['does not answer', noAnswer, [cut], 1, 'failed'],
])('when the answer gets lost and the park %s', async (_, mine, answers, sendings, phase) => {
  const { api, state, bodies } = startCall(0);
  for (const answer of answers) api.send.mockImplementationOnce(answer);
  api.mine.mockImplementation(mine);
  await pass(MINUTE);
  expect([bodies().length, state().phase]).toEqual([sendings, phase]);
});

test('a call of a moment ago does not pass for one that got lost', async () => {
  const { api, sos, state } = startCall(0);
  // Dated 3 s, when the first call leaves. The second starts at 4 s, so a list that holds only
  // this one says nothing about it.
  const first = { ...ARRIVED, createdAt: Date.now() + 3000 } as RiderSos;
  api.send.mockResolvedValueOnce(first).mockImplementation(noAnswer);
  api.mine.mockResolvedValue(pageOf(first));
  await pass(4000);
  sos.start(true);
  await pass(3000);
  expect(state().phase).toBe('failed');
});

test.each([
  ['after 5 s', () => {}, 5000],
  [
    'at once when the app is paused',
    (app: ReturnType<typeof startApp>) => app.leaveForeground(),
    0,
  ],
])('a retry leaves %s though nobody can tell whether the call had arrived', async (_, act, ms) => {
  const app = startCall(0);
  app.api.send.mockImplementationOnce(noAnswer);
  // The first question about the lost call fails, which leads to the failure page; the second,
  // asked by the retry, never ends. Only the limit of 5 s or a pause gets the retry past it.
  app.api.mine.mockImplementationOnce(noAnswer).mockReturnValue(new Promise(() => {}));
  await pass(3000);
  void app.sos.retry();
  act(app);
  await pass(ms);
  expect([app.state().phase, app.bodies().length]).toEqual(['sent', 2]);
});

test.each<[string, number, () => Promise<RiderSosPage>, object]>([
  ['has got it', 0, arrivedNow, { phase: 'sent', geo: HERE }],
  ['has only an old one', 0, async () => pageOf({ ...ARRIVED, createdAt: 0 }), LOST],
  ['does not answer', 0, () => after(20_000, null).then(noAnswer), LOST],
  ['is asked on a phone whose clock was set back', -HOUR, async () => pageOf(), LOST],
  ['is asked too late', 31 * MINUTE, async () => pageOf(), { phase: 'idle' }],
])('an app that ended during the call learns that the park %s', async (_, later, mine, shown) => {
  vi.setSystemTime(1000 * MINUTE);
  const before = startCall(0);
  before.api.send.mockReturnValue(new Promise(() => {}));
  await pass(3000);

  vi.setSystemTime(Date.now() + later);
  const { sos, api, state, bodies } = startApp(0, before.device);
  // The sign-in takes its time, and drops what is held for nobody.
  await pass(4000);
  sos.reset();
  api.mine.mockImplementation(mine);
  void sos.resume();
  // Together with the 4000 ms above this lies just past the 5 s that a start may take, so a park
  // that is still silent has led to the failure page by now. Nothing is sent in any row: a restart
  // only asks.
  await pass(1001);
  expect(state()).toMatchObject(shown);
  expect(bodies()).toEqual([]);
});

test.each<[Partial<LastCall>, () => Promise<RiderSosPage>, string, boolean | undefined]>([
  [{ hasArrived: false }, arrivedNow, 'sent', false],
  [{ hasArrived: false }, async () => pageOf(), 'idle', undefined],
  [{ hasArrived: false }, noAnswer, 'failed', true],
  [{ hasArrived: true }, arrivedNow, 'sent', true],
  [{ hasArrived: true }, noAnswer, 'sent', true],
  // Somebody else has signed in.
  [{ hasArrived: true }, async () => pageOf(), 'idle', undefined],
  [{ hasArrived: true }, notRegistered, 'idle', undefined],
])(
  'the next start tells only news of a page that was closed: %o',
  async (left, mine, phase, isRead) => {
    const call = { startedAt: Date.now(), since: 0, sentAt: Date.now(), isRead: true, ...left };
    const app = startApp(0, new Map([['tavo.sos', JSON.stringify(call)]]));
    app.api.mine.mockImplementation(mine);
    void app.sos.resume();
    await pass(10);
    // `undefined` means that the record is gone from the device. A closed page becomes unread
    // again only where the outcome has turned from lost to arrived.
    expect([app.state().phase, app.kept()?.isRead]).toEqual([phase, isRead]);
  },
);

test.each([
  ['a day slow', 24 * HOUR, -10 * MINUTE, 'failed'],
  ['a day slow', 24 * HOUR, 4000, 'sent'],
  ['a day fast', -24 * HOUR, 4000, 'sent'],
])(
  'a phone %s that has heard nothing from the park yet (%#)',
  async (_, error, calledAt, phase) => {
    vi.setSystemTime(1000 * HOUR);
    // `error` is what the phone's time lacks to the park's: 24 hours for a phone that is a day
    // slow. The park dates the call by its own clock, so a record of 10 minutes before the start
    // is an older call and one of 4 s after it is this one.
    const begunAt = Date.now() + error;
    const offline = startCall(0);
    offline.api.send.mockImplementation(noAnswer);
    offline.api.mine.mockImplementation(noAnswer);
    await pass(10_000);
    // A copy, so that the running app and the restarted one each correct their own record.
    const restarted = startApp(0, new Map(offline.device));
    expect(offline.state().phase).toBe('failed');

    for (const { api, clock } of [offline, restarted]) {
      api.mine.mockImplementation(async () => {
        // The date of the answer sets the clock before the list is read, which moves the guessed
        // times of the record by the correction. Without that, a day's error would make the
        // comparison with `createdAt` worthless.
        clock.ask()(new Headers({ date: new Date(Date.now() + error).toUTCString() }));
        return pageOf({ ...ARRIVED, createdAt: begunAt + calledAt });
      });
    }
    await Promise.all([offline.sos.refresh(), restarted.sos.resume(), pass(1000)]);
    expect([offline.state().phase, restarted.state().phase]).toEqual([phase, phase]);
  },
);

test('a call that arrives after he was told that it was lost is news', async () => {
  const { sos, api, lastCall, kept } = startCall(0);
  api.send.mockReturnValue(after(5000, CALL));
  await pass(4000);
  sos.loseSignIn();
  // He has closed the page that said the call was lost. The answer at 8 s changes that outcome, so
  // the record has to become unread again.
  lastCall.change({ isRead: true });
  await pass(5000);
  expect(kept()).toMatchObject({ hasArrived: true, isRead: false });
});

test("a sign-in after the start's first seconds takes over no call that somebody else has made", async () => {
  const call = { startedAt: 0, since: 0, sentAt: Date.now(), hasArrived: true, isRead: true };
  const app = startApp(0, new Map([['tavo.sos', JSON.stringify(call)]]));
  app.api.mine.mockImplementation(() => after(500, pageOf()));
  // Past the 5 s of grace the record already counts as overdue when the sign-in comes. The empty
  // list, half a second later, must still remove it.
  await pass(6000);
  void app.sos.resume();
  await pass(1000);
  expect([app.state().phase, app.kept()]).toEqual(['idle', null]);
});

test('a call taken over while the park was silent goes as soon as it proves to be not his', async () => {
  const call = { startedAt: 0, since: 0, sentAt: Date.now(), hasArrived: true, isRead: true };
  const app = startApp(0, new Map([['tavo.sos', JSON.stringify(call)]]));
  app.api.mine.mockImplementationOnce(noAnswer).mockResolvedValue(pageOf());
  await app.sos.resume();
  expect(app.state().phase).toBe('sent');
  // An empty list ends this call, though it leaves alone one that the park has confirmed in the
  // same run: here nothing but the record on the device had vouched for it.
  await app.sos.refresh();
  await pass(0);
  expect([app.state().phase, app.kept()]).toEqual(['idle', null]);
});

test("an earlier sign-in's call tells nothing of the next one, and does not hurry it", async () => {
  const { sos, api, kept, bodies } = startCall(0);
  api.send.mockImplementationOnce(noAnswer).mockImplementationOnce(() => after(2000, CALL));
  api.mine.mockImplementationOnce(noAnswer).mockImplementation(() => after(1000, pageOf()));
  await pass(3000);
  void sos.retry();
  await pass(500);
  sos.reset();
  sos.start(true);
  // The old retry gets its empty list at 4000 ms, after the reset at 3500. It would have sent
  // then, so a single body at 4500 ms shows that it gave up.
  await pass(1000);
  expect(bodies()).toHaveLength(1);

  await pass(2000);
  sos.reset();
  sos.start(true);
  // The second call left at 6500 ms and is answered at 8500. By then a third is counting, and at
  // 9000 ms its record must not claim the arrival.
  await pass(2500);
  expect(kept()).toMatchObject({ hasArrived: false });
});

test('only a page that told how the call went counts as read', async () => {
  const { sos, api, kept } = startCall(0);
  api.send.mockImplementation(() => after(1000, null).then(noAnswer));
  // The call has left at 3000 ms and fails at 4000. Leaving at 3500 ms tells the rider nothing
  // yet, while leaving at 4500 ms closes the failure page.
  await pass(3500);
  sos.leave();
  expect(kept()?.isRead).toBe(false);
  await pass(1000);
  sos.leave();
  await pass(0);
  expect(kept()?.isRead).toBe(true);
});

test('an answer that comes after the failure page still turns it, but no call begun since', async () => {
  // A record without `since` takes `startedAt` for it, and missing flags count as false. Both apps
  // therefore begin with a call whose outcome is open.
  const device = new Map([['tavo.sos', JSON.stringify({ startedAt: 0, sentAt: Date.now() })]]);
  const [waiting, calling] = [startApp(0, device), startApp(0, device)];
  for (const { sos, api } of [waiting, calling]) {
    api.mine.mockReturnValue(after(9000, pageOf({ ...ARRIVED, createdAt: Date.now() })));
    void sos.resume();
  }
  await pass(8000);
  expect(waiting.state().phase).toBe('failed');
  calling.sos.start(true);
  // The list arrives at 9000 ms. It corrects the app that shows the failure, and leaves alone the
  // one that began a new call at 8000 ms.
  await pass(1500);
  expect([waiting.state().phase, calling.state().phase]).toEqual(['sent', 'counting']);
});
