/*
 * Checks how the locator chooses between Google's services and the phone's own search, and how it
 * ends when neither helps. `phone` builds a locator over a fake service that works and is
 * permitted, and each test replaces only the parts it is about. Fake timers stand in for the
 * waits, so the limits can be checked to the millisecond.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { createLocator, type LocationService } from './locator';

const GRANTED = { status: 'granted', canAskAgain: true } as const;
const REFUSED = { status: 'denied', canAskAgain: true } as const;
/**
 * The age counts back from the clock at the moment of the call. A position in a test table is
 * therefore a little older when its row runs, which only takes 120_001 ms further past the limit
 * of two minutes.
 */
const at = (latitude: number, accuracy = 12, ageMs = 0) => ({
  coords: { latitude, longitude: 83, accuracy },
  timestamp: Date.now() - ageMs,
});
/**
 * Stands for services that keep silent: only a time limit gets the locator past it, while `fails`
 * moves it on at once.
 */
const never = () => new Promise<never>(() => {});
const fails = () => Promise.reject(new Error('no service'));

function phone(changes: Partial<LocationService> = {}) {
  const requestPermission = vi.fn<LocationService['requestPermission']>(async () => REFUSED);
  const locator = createLocator({
    readPermission: async () => GRANTED,
    requestPermission,
    isSwitchedOn: async () => true,
    lastKnownPosition: async () => null,
    currentPosition: async () => at(55),
    ownPositions: fails,
    phoneNow: () => Date.now(),
    parkNow: () => Date.now(),
    ...changes,
  });
  return { locator, requestPermission };
}

test.each<[Partial<LocationService>, object, number]>([
  [{}, { status: 'granted', lat: 55, lon: 83, accuracyM: 12 }, 0],
  [{ lastKnownPosition: async () => at(54) }, { lat: 54 }, 0],
  [{ readPermission: async () => REFUSED }, { status: 'denied' }, 1],
  [{ readPermission: async () => ({ ...REFUSED, canAskAgain: false }) }, { status: 'denied' }, 0],
  [{ isSwitchedOn: async () => false }, { status: 'unsupported' }, 0],
  [{ currentPosition: never }, { status: 'timeout' }, 0],
  [{ currentPosition: fails }, { status: 'error' }, 0],
])('a phone with %o gives %o after %i dialogs', async (changes, result, dialogs) => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { locator, requestPermission } = phone(changes);
  const located = locator.locate();
  await vi.advanceTimersByTimeAsync(10_000);
  // The silent row needs the full 10 s. The failing one ends in `error` because the default
  // `ownPositions` fails too, which leaves no other way to look.
  expect(await located).toMatchObject(result);
  expect(requestPermission).toHaveBeenCalledTimes(dialogs);
});

test("a call's lookup opens no dialog, and takes the late answer to the open one", async () => {
  const { locator, requestPermission } = phone({ readPermission: async () => REFUSED });
  expect(await locator.locateUnasked()).toEqual({ status: 'denied' });
  expect(requestPermission).not.toHaveBeenCalled();

  // `readPermission` goes on saying "denied", so the grant can reach the lookup only through the
  // answer that `askAhead` keeps. This runs on real time, with a dialog of 5 ms.
  requestPermission.mockImplementation(() => new Promise((done) => setTimeout(done, 5, GRANTED)));
  locator.askAhead();
  expect(await locator.locateUnasked()).toMatchObject({ status: 'granted' });
  expect(requestPermission).toHaveBeenCalledOnce();
});

const HOUR = 3_600_000;
const MINUTE = 60_000;

test.each([
  { phone: 'an hour slow', error: -HOUR, age: 50 * MINUTE, lat: 55 },
  { phone: 'an hour slow', error: -HOUR, age: 50 * MINUTE, current: never, lat: undefined },
  { phone: 'four hours fast', error: 4 * HOUR, age: MINUTE, lat: 55 },
  { phone: 'four hours fast', error: 4 * HOUR, age: MINUTE, current: never, lat: 50 },
  { phone: 'four hours fast', error: 4 * HOUR, age: MINUTE, current: fails, lat: 50 },
])('a phone $phone that was at 50 $age ms ago is at $lat', async (row) => {
  vi.useFakeTimers({ now: Date.now() });
  onTestFinished(() => void vi.useRealTimers());
  const { current = async () => at(55) } = row;
  const known = async () => at(50, 12, row.age);
  // An hour slow and 50 minutes old, the position seems to lie 10 minutes ahead of the phone:
  // stale by both clocks, so it is never used. Four hours fast and one minute old, it is fresh by
  // the park's clock only, and serves when nothing newer comes within 5 s.
  const phoneNow = () => Date.now() + row.error;
  const watch = (onPosition: (position: ReturnType<typeof at>) => void) => {
    void current().then(onPosition, () => {});
    return () => {};
  };
  const ways = [
    phone({ phoneNow, lastKnownPosition: known, currentPosition: current }),
    phone({
      phoneNow,
      lastKnownPosition: fails,
      ownPositions: async () => ({ lastKnown: known, watch }),
    }),
  ];
  // The same outcome is expected of both ways, through Google's services and through the phone's
  // own search.
  const located = Promise.all(ways.map(({ locator }) => locator.locate()));
  await vi.advanceTimersByTimeAsync(10_000);
  for (const place of await located) {
    expect(place).toMatchObject(row.lat ? { lat: row.lat } : { status: 'timeout' });
  }
});

test.each([
  { google: never, known: at(50), after: 1500, result: { status: 'granted', lat: 50 } },
  { google: fails, known: at(50), after: 0, result: { status: 'granted', lat: 50 } },
  { google: fails, known: at(50, 12, 120_001), after: 4000, result: { lat: 51 } },
  { google: fails, known: at(50, 201), after: 4000, result: { lat: 51 } },
  { google: fails, known: null, after: 4000, result: { lat: 51 } },
  { google: never, known: null, after: 5500, result: { lat: 51 } },
  { google: never, known: null, search: 9000, after: 10_000, result: { status: 'timeout' } },
])("the phone's own search steps in for services that $google.name: %o", async (row) => {
  vi.useFakeTimers({ now: Date.now() });
  onTestFinished(() => void vi.useRealTimers());
  const stop = vi.fn();
  const own = {
    lastKnown: async () => row.known,
    watch(onPosition: (position: ReturnType<typeof at>) => void) {
      setTimeout(() => onPosition(at(51)), row.search ?? 4000);
      return stop;
    },
  };
  const { locator } = phone({
    lastKnownPosition: row.google === never ? never : async () => null,
    currentPosition: row.google,
    ownPositions: async () => own,
  });
  const ended = vi.fn();
  void locator.locate().then(ended);
  // `after` is exact: nothing may have ended one millisecond earlier. Silent services cost 1500
  // ms, so a search of 4000 ms ends at 5500, and one of 9000 would end at 10_500, past the limit
  // of 10_000 for the whole lookup.
  await vi.advanceTimersByTimeAsync(Math.max(row.after - 1, 0));
  if (row.after > 0) expect(ended).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  expect(ended).toHaveBeenCalledWith(expect.objectContaining(row.result));
  // Lets a search that outlived the lookup come to its end, as only then is its watch stopped.
  await vi.advanceTimersByTimeAsync(10_000);
  expect(stop).toHaveBeenCalledTimes(row.after > 1500 ? 1 : 0);
});
