/*
 * Checks the stamp across a month's end, and the minutes text for a future time and for rounding
 * down.
 */
import { expect, it } from 'vitest';
import { agoText, nskStamp } from './stamps';

it("stamps with the park's day, which begins seven hours before Greenwich's", () => {
  expect(nskStamp(Date.UTC(2026, 1, 28, 17, 30))).toBe('01.03 00:30');
});

it.each([
  [-120_000, 'только что'],
  [59 * 60_000 + 40_000, '59 мин назад'],
])('%i ms ago reads "%s"', (ago, text) => {
  expect(agoText(0, ago)).toBe(text);
});
