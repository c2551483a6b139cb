import type { WaitlistClientsPage, WaitlistOverview } from '@tavo/contract/schemas/waitlist';
import { compareRussian } from '@tavo/domain/alphabet';

export type WaitedModel = WaitlistOverview['models'][number];

export function byDemand(models: readonly WaitedModel[]): WaitedModel[] {
  return [...models].sort((a, b) => b.count - a.count || compareRussian(a.modelName, b.modelName));
}

/** The days on which somebody began to wait, the latest first. */
export function trendLines({ trend }: WaitedModel): string[] {
  return trend
    .filter(({ count }) => count > 0)
    .map(({ day, count }) => `${day} — ${count}`)
    .reverse();
}

/** The list may have moved since the page before, so a rider can come twice. */
export function withNextPage(
  shown: WaitlistClientsPage,
  next: WaitlistClientsPage,
): WaitlistClientsPage {
  const known = new Set(shown.items.map(({ riderId }) => riderId));
  return {
    items: [...shown.items, ...next.items.filter(({ riderId }) => !known.has(riderId))],
    nextCursor: next.nextCursor,
  };
}
