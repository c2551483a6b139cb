/*
 * Pins down how the park's local time is read and written, and which map links are offered.
 * Novosibirsk is seven hours ahead of UTC, so 09:30 there is expected as 02:30 UTC.
 */
import { expect, it } from 'vitest';
import { novosibirskInput, parseNovosibirskDate, relocationMapUrl } from './relocation-rules';

it.each([
  ['2025-03-01 09:30', Date.UTC(2025, 2, 1, 2, 30)],
  ['2024-02-29 00:05', Date.UTC(2024, 1, 28, 17, 5)],
  ['1970-01-01 07:00', 0],
  ['1970-01-01 06:59', null],
  ['2025-02-30 10:00', null],
  ['2025-03-01 24:00', null],
  ['2025-03-01 09:60', null],
  ['2025-3-1 09:30', null],
  ['2025-03-01T09:30', null],
  ['', null],
])('reads "%s" in the park\'s time', (text, at) => {
  // 06:59 on the first day of 1970 would be the instant -60000, and negative instants have no
  // text, hence null.
  expect(parseNovosibirskDate(text)).toBe(at);
});

// 17:00 UTC on the last day of 9999 is already midnight of the year 10000 in the park, too long
// for a four-digit year.
it.each([-1, 1.5, NaN, Date.UTC(9999, 11, 31, 17), 9e15])(
  'has no text for the instant %d',
  (at) => {
    expect(novosibirskInput(at)).toBe('');
  },
);

it('offers only a map link of a trusted host and a sane length', () => {
  // 2048 characters still pass; one more doesn't.
  const longest = 'https://yandex.ru/maps/'.padEnd(2048, 'a');
  expect(relocationMapUrl(longest)).toBe(longest);
  expect([`${longest}a`, 'https://example.com/maps/', null].map(relocationMapUrl)).toEqual([
    null,
    null,
    null,
  ]);
});
