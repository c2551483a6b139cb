/*
 * Checks when riders may wait for a bike line, judged by the stock of all its variants, and which
 * days the demand history covers.
 */
import { describe, expect, test } from 'vitest';
import type { StockMap } from './bike-stock';
import { modelWaitable, waitlistAvailability, waitlistHistoryDays } from './waitlist';

const none = { kind: 'count', free: 0 } as const;
const some = { kind: 'count', free: 1 } as const;
const soon = { kind: 'soon' } as const;
const unknown = { kind: 'unknown' } as const;

describe('a line with two variants', () => {
  // One free bike settles the matter even if the other variant is unknown. Otherwise a variant
  // missing from the stock counts as unknown and blocks "unavailable", whereas "soon" does not.
  test.each<[string, StockMap, string]>([
    ['both sold out', { 'u3-pro-30': none, 'u3-pro-45': none }, 'unavailable'],
    ['sold out and soon', { 'u3-pro-30': none, 'u3-pro-45': soon }, 'unavailable'],
    ['one to be had', { 'u3-pro-30': none, 'u3-pro-45': some }, 'available'],
    ['one to be had, the other unknown', { 'u3-pro-30': unknown, 'u3-pro-45': some }, 'available'],
    ['one missing', { 'u3-pro-30': none }, 'unknown'],
    ['one unknown', { 'u3-pro-30': none, 'u3-pro-45': unknown }, 'unknown'],
  ])('%s', (_, stock, expected) => {
    expect(waitlistAvailability('u3-pro', stock)).toBe(expected);
  });
});

test('nobody waits for a line that the price list lacks', () => {
  // A line without variants comes out as unknown, not as sold out.
  expect(modelWaitable('u77', {})).toBe(false);
  expect(modelWaitable('u5', { 'u5-45': soon })).toBe(true);
});

test('the demand history ends with the park day, which starts before the UTC day', () => {
  // 20:00 UTC on 31 December is already 1 January by the park's clock, so that day ends the list.
  const days = waitlistHistoryDays(Date.UTC(2025, 11, 31, 20));
  expect(days).toHaveLength(90);
  expect(days.slice(-2)).toEqual(['2025-12-31', '2026-01-01']);
});
