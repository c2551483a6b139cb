/*
 * Pins down the park's calendar and clock at their edges: midnight, month ends, leap days,
 * instants before 1970 and dates typed by hand. Expected instants are written as park clock times
 * with a fixed +07:00, so no expectation depends on the machine's zone. One group of cases
 * switches the process to other zones, and a hook puts the starting zone back after each test. The
 * parsers get the current instant as an argument, so nothing here reads the real clock.
 */
import { afterEach, describe, expect, test } from 'vitest';
import {
  addDaysKey,
  DAY_MS,
  fmtMinutes,
  isDayKey,
  isoWeekdayOf,
  isWorkDateInWindow,
  nskDateTimeText,
  nskDayKey,
  nskDaysBetween,
  nskDayStart,
  nskHour,
  nskMinuteOfDay,
  nskMoment,
  nskShortDateTimeText,
  parsePromiseDay,
  parseTimerInput,
} from './park-time';

const deviceZone = process.env.TZ;

afterEach(() => {
  // Assigning undefined to an environment variable would store the text "undefined", so a zone
  // that was unset has to be deleted instead.
  if (deviceZone === undefined) delete process.env.TZ;
  else process.env.TZ = deviceZone;
});

const park = (text: string) => Date.parse(`${text}+07:00`);

test('the park day turns at 17:00 UTC', () => {
  const midnight = Date.parse('2026-03-04T17:00:00Z');
  expect([nskDayKey(midnight - 1), nskDayKey(midnight)]).toEqual(['2026-03-04', '2026-03-05']);
  expect([nskMinuteOfDay(midnight - 1), nskMinuteOfDay(midnight)]).toEqual([1439, 0]);
  expect([nskHour(midnight - 1), nskHour(midnight)]).toEqual([23, 0]);
  expect([nskDayStart(midnight - 1), nskDayStart(midnight)]).toEqual([midnight - DAY_MS, midnight]);
  // An instant before the epoch gives a negative remainder: here -60,000 ms, which must wrap to
  // 86,340,000 ms, that is minute 1439.
  expect(nskMinuteOfDay(park('1969-12-31T23:59'))).toBe(1439);
});

test('days between are park days, not periods of 24 hours', () => {
  const night = park('2026-03-05T03:00');
  expect(nskDaysBetween(night, park('2026-03-05T23:00'))).toBe(0);
  // Only about three hours pass, yet midnight lies between them, so the answer is 1.
  expect(nskDaysBetween(park('2026-03-04T23:59'), night)).toBe(1);
  expect(nskDaysBetween(night, park('2026-02-28T23:59'))).toBe(-5);
});

test.each([
  ['2028-02-28', 1, '2028-02-29'],
  ['2026-03-01', -1, '2026-02-28'],
  ['2026-12-31', 1, '2027-01-01'],
  ['2026-3-1', 1, '2026-3-1'],
])('%s and %i days is %s', (key, days, result) => {
  expect(addDaysKey(key, days)).toBe(result);
});

test('a day key must name a real date', () => {
  expect(isDayKey('2028-02-29')).toBe(true);
  // 2026-02-29 carries over to 1 March and no longer matches its own text; the last two fail on
  // the pattern itself.
  for (const text of ['2026-02-29', '2026-04-31', '2026-13-01', '2026-00-10', '2026-1-01', '']) {
    expect(isDayKey(text)).toBe(false);
  }
  expect(nskMoment('2026-03-05', 545)).toBe(park('2026-03-05T09:05'));
  expect(nskMoment('5 March', 0)).toBeNaN();
  // Sunday is 0 in JavaScript and must become 7; a malformed key falls back to 1.
  expect(['2026-03-02', '2026-03-08', 'x'].map(isoWeekdayOf)).toEqual([1, 7, 1]);
});

test('minutes of the day are written up to 24:00', () => {
  expect([0, 545, 1020, 1440].map(fmtMinutes)).toEqual(['00:00', '09:05', '17:00', '24:00']);
});

test('work is dated from yesterday to a year ahead', () => {
  const now = park('2026-03-05T12:00');
  expect(isWorkDateInWindow(park('2026-03-04T00:00'), now)).toBe(true);
  expect(isWorkDateInWindow(park('2026-03-04T00:00') - 1, now)).toBe(false);
  expect(isWorkDateInWindow(now + 366 * DAY_MS, now)).toBe(true);
  expect(isWorkDateInWindow(now + 366 * DAY_MS + 1, now)).toBe(false);
});

test.each(['Asia/Novosibirsk', 'Europe/Moscow', 'America/New_York'])(
  'texts are the same on a device in %s',
  (zone) => {
    process.env.TZ = zone;
    expect(nskDateTimeText(park('2026-03-05T00:05'))).toBe('5 марта, 00:05');
    expect(nskShortDateTimeText(park('2026-05-31T23:59'))).toBe('31 мая, 23:59');
  },
);

describe('days typed by staff', () => {
  const march10 = park('2026-03-10T15:00');

  test.each([
    ['5.3', '2027-03-05T12:00'],
    [' 10.3 ', '2026-03-10T12:00'],
    ['11.03.2026', '2026-03-11T12:00'],
    ['5.3.2025', null],
    ['9.3.2026', null],
    ['31.4', null],
    ['0.5', null],
    ['5.13', null],
    ['5.3.26', null],
    ['29.2', null],
    ['завтра', null],
  ])('on 10 March "%s" promises %s', (text, day) => {
    // On 10 March "5.3" has passed and moves to 2027, while "10.3" is still today although its
    // noon is over. A written year is not moved on, so 5.3.2025 is refused.
    expect(parsePromiseDay(text, march10)).toBe(day && park(day));
  });

  test('29 February waits for no leap year', () => {
    expect(parsePromiseDay('29.2', park('2028-02-01T10:00'))).toBe(park('2028-02-29T12:00'));
    // Only this year and the next are tried: 29 February 2028 is past and 2029 has none.
    expect(parsePromiseDay('29.2', park('2028-03-01T10:00'))).toBeNull();
    expect(parsePromiseDay('29.2', park('2027-12-01T10:00'))).toBe(park('2028-02-29T12:00'));
  });

  test('a day without a year counts from the park’s year', () => {
    expect(parsePromiseDay('1.1', park('2027-01-01T00:30'))).toBe(park('2027-01-01T12:00'));
  });

  test.each([
    ['12.03 9:05', '2026-03-12T09:05'],
    ['12.03  09.05', '2026-03-12T09:05'],
    ['10.3 15:01', '2026-03-10T15:01'],
    ['10.3 15:00', null],
    ['5.3.2025 9:00', null],
    ['12.03 9:5', null],
    ['12.03 24:00', null],
    ['12.03 12:60', null],
    ['12.03', null],
  ])('the timer "%s" rings at %s', (text, at) => {
    // The instant must be later than now: 15:01 is accepted at 15:00, 15:00 itself is not.
    expect(parseTimerInput(text, march10)).toBe(at && park(at));
  });
});
