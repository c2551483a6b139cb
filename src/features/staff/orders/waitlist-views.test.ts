/*
 * Checks the sorting of waited models, the lines of their trend and the joining of two pages of
 * riders.
 */
import { expect, it } from 'vitest';
import { byDemand, trendLines, type WaitedModel, withNextPage } from './waitlist-views';

const model = (
  modelName: string,
  count: number,
  trend: WaitedModel['trend'] = [],
): WaitedModel => ({
  modelId: 'u2',
  modelName,
  count,
  newSubscriptions90d: 0,
  trend,
});

it('puts the most wanted model first, and equals by name', () => {
  // U9 and U2 both have 2 waits and come in reverse order, so only the comparison by name can put
  // U2 first.
  const sorted = byDemand([model('U9', 2), model('W33', 10), model('U2', 2)]);
  expect(sorted.map(({ modelName }) => modelName)).toEqual(['W33', 'U2', 'U9']);
});

it('lists the days with new waits, the latest first', () => {
  const trend = [1, 0, 3].map((count, index) => ({ day: `2026-03-0${index + 1}`, count }));
  expect(trendLines(model('U2', 4, trend))).toEqual(['2026-03-03 — 3', '2026-03-01 — 1']);
});

it('shows a rider once whom the next page repeats', () => {
  const page = (ids: string[], nextCursor: string | null) => ({
    items: ids.map((riderId) => ({ riderId, name: '', createdAt: 0 })),
    nextCursor,
  });
  // `b` ends one page and starts the next; it is kept once, and the cursor comes from the later
  // page.
  expect(withNextPage(page(['a', 'b'], 'b'), page(['b', 'c'], null))).toEqual(
    page(['a', 'b', 'c'], null),
  );
});
