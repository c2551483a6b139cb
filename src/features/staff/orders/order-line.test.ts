/*
 * Checks the one-line text of an order, first for a known model, then for an unknown model and an
 * impossible date, which appear as written.
 */
import { expect, it } from 'vitest';
import { riderOrderLine } from './order-line';

it.each([
  [
    { modelId: 'u3-pro-30', term: 'week', startDate: '2026-09-04', status: 'new' },
    'ZEVOVO U3 pro · 30 А·ч · неделя, с пт, 4 сен · новая',
  ],
  [
    { modelId: 'x1-60', term: 'month', startDate: '2026-02-30', status: 'done' },
    'x1-60 · месяц, с 2026-02-30 · байк выдан',
  ],
] as const)('tells an order in one line: %j', (order, line) => {
  expect(riderOrderLine(order)).toBe(line);
});
