/*
 * Checks the banner's title, detail and spoken label for data of the same day, the day before, a
 * year before and of no known time.
 */
import { expect, test } from 'vitest';
import { offlineBannerLines } from './offline-banner-text';

/**
 * Months count from 0: this is 5 March, 09:07 local time.
 */
const today = new Date(2026, 2, 5, 9, 7).getTime();

test.each([
  [today, 'данные на 09:07'],
  [new Date(2026, 2, 4, 23, 50).getTime(), 'данные на 04.03, 23:50'],
  [new Date(2025, 2, 5, 9, 7).getTime(), 'данные на 05.03, 09:07'],
  [null, null],
])('data of %s', (at, detail) => {
  expect(offlineBannerLines(at, today)).toEqual({
    title: 'Нет связи',
    detail,
    label: detail ? `Нет связи · ${detail}` : 'Нет связи',
  });
});
