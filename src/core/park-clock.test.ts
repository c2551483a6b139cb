/*
 * Runs the clock against a made-up phone and park, so hours pass at once. `pass` moves the park's
 * time and the steady clock on together, `call` sends a request and hands over a `Date` header
 * from the moment the park answered, and `wrongBy` tells how far the clock is ahead of the park.
 * In between, the tests set the phone through `phone.error` or let it sleep.
 */
import { expect, test } from 'vitest';
import { createParkClock } from './park-clock';

const HOUR = 3_600_000;
const NOON = Date.UTC(2026, 2, 11, 5);

/** A phone that is `error` ms ahead of the park. */
function createPhone(error: number, stored: Record<string, string> = {}) {
  // 400 ms past a whole second, so a `Date` header, which drops the milliseconds, is a little
  // behind the park.
  let parkTime = NOON + 400;
  let steady = 7.25;
  const phone = { error };
  const start = () =>
    createParkClock({
      storage: {
        getItem: async (key) => stored[key] ?? null,
        setItem: async (key, value) => void (stored[key] = value),
      },
      phoneNow: () => parkTime + phone.error,
      steadyNow: () => steady,
    });
  const clock = start();

  function pass(ms: number, { isAsleep = false } = {}) {
    parkTime += ms;
    // Asleep, only the phone's own clock goes on.
    if (!isAsleep) steady += ms;
  }

  /** A call whose way there and back takes so long. */
  function call({ there = 50, back = 50, headers = {} as Record<string, string>, set = 0 } = {}) {
    const hear = clock.ask();
    pass(there);
    phone.error += set;
    const date = new Date(parkTime).toUTCString();
    pass(back);
    hear(new Headers({ date, ...headers }));
  }

  return { phone, stored, start, clock, pass, call, wrongBy: () => clock.now() - parkTime };
}

test.each([
  ['four hours fast', 4 * HOUR],
  ['an hour slow', -HOUR],
  ['half a minute fast', 30_000],
])('a phone that is %s tells the time after one answer', (_, error) => {
  const { call, pass, wrongBy } = createPhone(error);
  call({ there: 14_000 });
  // The clock takes the header's time, so it ends up behind the park: by the 400 ms cut off and
  // the 50 ms back, which is -450 and within -1100 to 0.
  expect(Math.abs(wrongBy() + 550)).toBeLessThanOrEqual(550);
  const before = wrongBy();
  pass(HOUR);
  call();
  expect(wrongBy()).toBe(before);
});

test('answers that differ a little, or take long, leave the clock alone', () => {
  const { call, wrongBy } = createPhone(3_000);
  // 3 s ahead is within the tolerance of 5 s, and the time an answer was on its way widens the
  // upper end of what counts as right.
  const seen = [{}, { there: 14_000 }, { back: 14_000 }, {}].map((way) => {
    call(way);
    return wrongBy();
  });
  expect(seen).toEqual([3_000, 3_000, 3_000, 3_000]);
});

test('an answer out of a cache says nothing about now', () => {
  const { call, wrongBy } = createPhone(0);
  call({ headers: { date: new Date(NOON - HOUR).toUTCString(), age: '3600' } });
  expect(wrongBy()).toBe(0);
});

test('the phone may be set back while the app runs, and sleep', () => {
  const { phone, call, pass, wrongBy } = createPhone(0);
  call();
  pass(8 * HOUR, { isAsleep: true });
  // Of the two times that have passed since the last answer the larger counts: here the phone's
  // eight hours, as the steady clock stood.
  expect(wrongBy()).toBe(0);
  call();
  phone.error = -HOUR;
  pass(60_000);
  // Now it is the steady clock's minute, as the phone's clock went back.
  expect(wrongBy()).toBe(0);
});

test('the phone may be set forward: the next answer puts it right', () => {
  const { phone, call, wrongBy } = createPhone(0);
  call();
  phone.error = 4 * HOUR;
  call();
  expect(Math.abs(wrongBy())).toBeLessThanOrEqual(1_100);
});

test('the phone may be set while an answer is on its way: the next one puts it right', () => {
  const { clock, call, wrongBy } = createPhone(0);
  call();
  call({ set: 4 * HOUR });
  // Phone and steady clock disagree about the time since the request left, so its answer is
  // dropped.
  expect(clock.isGuess()).toBe(true);
  call();
  expect(clock.isGuess()).toBe(false);
  expect(Math.abs(wrongBy())).toBeLessThanOrEqual(1_100);
});

test.each([
  ['is set forward', HOUR, 0],
  ['is set back', -HOUR, 0],
  // That may just as well be a clock set forward.
  ['sleeps', 0, HOUR],
])('once the phone %s, the time is a guess until the next answer', (_, set, slept) => {
  const { phone, call, pass, clock } = createPhone(0);
  const guesses = [clock.isGuess()];
  const corrections: number[] = [];
  clock.onSet((correction) => corrections.push(correction));
  call();
  call();
  pass(HOUR);
  guesses.push(clock.isGuess());
  phone.error = set;
  pass(slept, { isAsleep: true });
  pass(1000);
  guesses.push(clock.isGuess());
  call();
  call();
  guesses.push(clock.isGuess());
  expect(guesses).toEqual([true, false, true, false]);
  // Of four answers, the two that ended a guess are reported, even with a correction of 0.
  expect(corrections, 'for times that were noted by a guess').toHaveLength(2);
});

test('the next start knows how wrong the phone is, until an answer says otherwise', async () => {
  const { phone, start, call, clock } = createPhone(4 * HOUR);
  call();
  const next = start();
  await next.restore();
  expect(next.now()).toBe(clock.now());

  phone.error = 0;
  call();
  // This clock knows the time already, so restoring leaves it alone. The new one below has
  // restored nothing and tells the phone's own time, which is right by now.
  await clock.restore();
  expect(Math.abs(clock.now() - start().now())).toBeLessThanOrEqual(1_100);
});
