/*
 * Checks the schemas for the weekly hours and for single days, and the encoding of a day in its
 * path. Times are minutes since midnight, and weekdays run from 1 for Monday to 7 for Sunday.
 */
import { Check } from 'typebox/value';
import { expect, test } from 'vitest';
import {
  WorkshopDayParams,
  WorkshopDayRequest,
  WorkshopWeekRequest,
} from './schemas/workshop-hours';
import { workshopDayPath } from './workshop-hours';

/**
 * 600 is 10:00 (10 × 60) and 1440 is the midnight that ends the day (24 × 60), the latest closing
 * time accepted.
 */
const sunday = { weekday: 7, isOpen: true, openMin: 600, closeMin: 1440 };
/**
 * A closed day still carries both times, and a missing remark is null.
 */
const day = { isOpen: false, openMin: 0, closeMin: 0, note: null };

// The date belongs in the path: `day` is refused in the request body and accepted in the params.
test.each([
  ['Sunday till midnight', WorkshopWeekRequest, { week: [sunday] }, true],
  ['an eighth weekday', WorkshopWeekRequest, { week: [{ ...sunday, weekday: 8 }] }, false],
  ['a weekday before Monday', WorkshopWeekRequest, { week: [{ ...sunday, weekday: 0 }] }, false],
  [
    'a minute after midnight',
    WorkshopWeekRequest,
    { week: [{ ...sunday, closeMin: 1441 }] },
    false,
  ],
  ['no weekday', WorkshopWeekRequest, { week: [] }, false],
  ['eight rows', WorkshopWeekRequest, { week: Array(8).fill(sunday) }, false],
  ['a day without a remark', WorkshopDayRequest, day, true],
  ['a long remark', WorkshopDayRequest, { ...day, note: 'я'.repeat(101) }, false],
  ['a date in the body', WorkshopDayRequest, { ...day, day: '2026-03-08' }, false],
  ['a day key', WorkshopDayParams, { day: '2026-03-08' }, true],
  ['a day key with a one-digit month', WorkshopDayParams, { day: '2026-3-08' }, false],
])('%s', (_case, schema, value, accepted) => {
  expect(Check(schema, value)).toBe(accepted);
});

// A valid key has only digits and hyphens, which encoding leaves alone, so a slash is needed to
// see it at work.
test('encodes the day in its path', () => {
  expect(workshopDayPath('2026/03')).toBe('/admin/workshop-hours/days/2026%2F03');
});
