/*
 * Checks opening hours, next openings, day labels, previews and agent phones of the support desk.
 * Instants are built with the park's offset, so the results don't depend on the zone of the
 * machine that runs the tests.
 */
import { expect, test } from 'vitest';
import {
  isSupportAgent,
  nextSupportStart,
  supportNextDay,
  supportPhoneTail,
  supportPreview,
  supportStatus,
} from './support-hours';

const park = (text: string) => Date.parse(`${text}+07:00`);

// 2 March 2026 is a Monday.
test.each([
  ['2026-03-02T07:59:59.999', false, '2026-03-02T08:00'],
  ['2026-03-02T08:00', true, '2026-03-03T08:00'],
  ['2026-03-06T21:59:59.999', true, '2026-03-09T08:00'],
  ['2026-03-06T22:00', false, '2026-03-09T08:00'],
  ['2026-03-07T12:00', false, '2026-03-09T08:00'],
])('at %s the desk is open: %s, it opens next at %s', (at, open, next) => {
  const now = park(at);
  const nextOnlineAt = park(next);
  // Strictly later: at exactly 08:00 on Monday the answer is Tuesday, and from Friday evening it
  // is Monday.
  expect(nextSupportStart(now)).toBe(nextOnlineAt);
  expect(supportStatus(now, false)).toEqual({
    online: open,
    away: false,
    nextOnlineAt: open ? null : nextOnlineAt,
  });
  // Being away turns the desk offline but leaves the next opening null during working hours.
  expect(supportStatus(now, true)).toEqual({
    online: false,
    away: true,
    nextOnlineAt: open ? null : nextOnlineAt,
  });
});

test('Sunday evening in UTC is Monday morning in the park', () => {
  // This is 06:30 on Monday in the park, an hour and a half before opening.
  const now = Date.parse('2026-03-01T23:30:00Z');
  expect(nextSupportStart(now)).toBe(Date.parse('2026-03-02T01:00:00Z'));
  expect(supportNextDay(now, nextSupportStart(now))).toEqual({ kind: 'today' });
});

test.each([
  ['2026-03-03T08:00', { kind: 'today' }],
  ['2026-03-04T23:59', { kind: 'today' }],
  ['2026-03-05T00:00', { kind: 'tomorrow' }],
  ['2026-03-06T00:00', { kind: 'weekday', isoWeekday: 5 }],
  ['2026-03-08T08:00', { kind: 'weekday', isoWeekday: 7 }],
])('seen from Wednesday evening, %s is %j', (at, day) => {
  // Calendar days count, not hours: midnight is 90 minutes away and already tomorrow, while a past
  // day counts as today.
  expect(supportNextDay(park('2026-03-04T22:30'), park(at))).toEqual(day);
});

test.each([
  [` ${'а'.repeat(50)} \n ${'б'.repeat(49)} `, undefined, `${'а'.repeat(50)} ${'б'.repeat(49)}`],
  ['а'.repeat(101), undefined, `${'а'.repeat(99)}…`],
  [`${'а'.repeat(98)} бв`, undefined, `${'а'.repeat(98)}…`],
  [`${'а'.repeat(98)}🚲бв`, undefined, `${'а'.repeat(98)}…`],
  ['аб', 1, 'а…'],
  ['аб', 0, 'а…'],
  ['а', 1, 'а'],
])('%j within %s is %j', (text, max, preview) => {
  // 50 + 1 + 49 characters make exactly 100 and stay whole. The bicycle takes two code units, and
  // the cut at 99 would keep half of it.
  expect(supportPreview(text, max)).toBe(preview);
});

test('agents are known by ten digits, authors by the last four', () => {
  expect(['123', '4567', '9131234567'].map(supportPhoneTail)).toEqual(['', '45-67', '45-67']);
  expect(isSupportAgent('9131234567', ['9131234567'])).toBe(true);
  // Eleven digits are refused even when the list holds the same text.
  expect(isSupportAgent('79131234567', ['79131234567'])).toBe(false);
  expect(isSupportAgent(null, [])).toBe(false);
});
