import type { ContentCtaAction } from '@tavo/contract/schemas/content';

const ROUTES = new Map([
  ['goBooking', '/catalog'],
  ['openPay', '/rent'],
  ['goBonuses', '/bonuses'],
] as const satisfies [ContentCtaAction, string][]);

/** The screen a story's button leads to; a newer server may name one we don't know. */
export const ctaRoute = (action: ContentCtaAction) => ROUTES.get(action);
