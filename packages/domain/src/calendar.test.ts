/*
 * Checks date arithmetic, date texts and Russian plurals against the device's time zone. The zone
 * is switched through `process.env.TZ` before the dates are made and put back after each test, so
 * no test leaves its zone to the next. The zones include ones with clock changes, where a day may
 * last 23 or 25 hours.
 */
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import {
  addDays,
  addMonths,
  daysBetween,
  fmtDayMonthTime,
  fmtLong,
  fmtShort,
  plural,
  startOfDay,
} from './calendar';

const ZONES = ['Asia/Novosibirsk', 'Europe/Berlin', 'America/New_York', 'Pacific/Apia'];
const deviceZone = process.env.TZ;

afterEach(() => {
  // Assigning undefined would store the text "undefined" as the zone, so the variable is removed
  // instead.
  if (deviceZone === undefined) delete process.env.TZ;
  else process.env.TZ = deviceZone;
});

describe.each(ZONES)('on a device in %s', (zone) => {
  beforeEach(() => {
    process.env.TZ = zone;
  });

  test('moving by days keeps the time of day, also over a clock change', () => {
    // Months count from 0, so these are March and October. Forty days from the first of each cross
    // the clock changes of Berlin and New York.
    for (const month of [2, 9]) {
      const start = new Date(2026, month, 1, 12, 30);
      for (let days = 0; days <= 40; days++) {
        const moved = addDays(start, days);
        expect(moved).toEqual(new Date(2026, month, 1 + days, 12, 30));
        // One side is at 12:30 and the other at midnight, which shows that the time of day doesn't
        // count.
        expect(daysBetween(start, startOfDay(moved))).toBe(days);
        // Adding `days` avoids comparing 0 with -0, which `toBe` tells apart.
        expect(daysBetween(moved, start) + days).toBe(0);
      }
    }
  });

  test.each([
    [[2026, 0, 31], 1, '28 февраля 2026'],
    [[2028, 0, 31], 1, '29 февраля 2028'],
    [[2026, 2, 31], -1, '28 февраля 2026'],
    [[2026, 11, 15], 1, '15 января 2027'],
    [[2026, 0, 30], -14, '30 ноября 2024'],
  ] as const)('%j moved by %i months is %s', ([year, month, day], months, text) => {
    // A late hour would show up as a wrong day or hour if the move shifted the time.
    const moved = addMonths(new Date(year, month, day, 23, 5, 6, 7), months);
    expect(fmtLong(moved)).toBe(text);
    expect([moved.getHours(), moved.getMinutes(), moved.getMilliseconds()]).toEqual([23, 5, 7]);
  });
});

test('a month back over a skipped hour keeps the time of day', () => {
  process.env.TZ = 'Europe/Berlin';
  // The first of the month is passed on the way; on 29 March 2026 02:30 doesn't exist.
  expect(addMonths(new Date(2026, 3, 29, 2, 30), -2)).toEqual(new Date(2026, 1, 28, 2, 30));
  // Here the skipped hour is on the target day itself, so 02:30 becomes 03:30.
  expect(addMonths(new Date(2026, 3, 29, 2, 30), -1)).toEqual(new Date(2026, 2, 29, 3, 30));
});

test('the arguments stay as they were', () => {
  const date = new Date(2026, 4, 1, 7, 3);
  startOfDay(date);
  addDays(date, 3);
  addMonths(date, 3);
  // Midnight, another day or another month would show here if one of the calls had changed its
  // argument.
  expect(fmtDayMonthTime(date)).toBe('1 мая, 07:03');
  expect(fmtShort(date)).toBe('1 мая');
});

test.each([
  ['день', [1, 21, 101, 1.7, -1]],
  ['дня', [2, 3, 4, 22, 104, -3]],
  ['дней', [0, 5, 11, 12, 14, 19, 20, 25, 111, 112, NaN]],
])('%s goes with %j', (word, counts) => {
  // Fractions are cut, so 1.7 goes with "день", and NaN falls through to "дней".
  for (const count of counts) expect(plural(count, 'день', 'дня', 'дней')).toBe(word);
});
