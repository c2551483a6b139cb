/*
 * Holds the kinds, limits and shapes of published content, and the rules for showing it. The state
 * of an item is not stored but worked out from its times and flags at a given moment.
 * toPublicContent then shapes an item for riders without looking at that state, so a caller has to
 * choose live items first.
 */
import { DAY_MS } from './park-time';
import { parsePlainHttps } from './web-links';

/**
 * The type below is derived from this list, so a new kind is added here once and reaches both the
 * checks and the types.
 */
export const CONTENT_KINDS = ['story', 'promo', 'banner'] as const;
export type ContentKind = (typeof CONTENT_KINDS)[number];

export const CONTENT_CTA_ACTIONS = ['goBooking', 'goBonuses', 'openPay'] as const;

export const CONTENT_STATES = ['draft', 'scheduled', 'live', 'ended', 'removed'] as const;
export type ContentState = (typeof CONTENT_STATES)[number];

/** Texts in characters, the price in roubles. */
export const CONTENT_LIMITS = {
  titleMax: 60,
  textMax: 600,
  bannerTextMax: 140,
  ctaLabelMax: 24,
  periodLabelMax: 24,
  priceMax: 1_000_000,
  scheduleAheadMaxMs: 366 * DAY_MS,
} as const;

/** `textMax` holds for the address and for the hours. */
export const RELOCATION_LIMITS = { textMax: 240, mapUrlMax: 2048 } as const;

export interface ContentCta {
  label: string;
  action: (typeof CONTENT_CTA_ACTIONS)[number];
}

export interface ContentPromo {
  modelId: string;
  priceOld: number;
  priceNew: number;
  periodLabel: string;
}

/**
 * `workStartsAt` is null while the opening time is not settled, which the input check allows in
 * drafts.
 */
export interface ContentRelocation {
  address: string;
  workStartsAt: number | null;
  hours: string;
  mapUrl: string | null;
  confetti: boolean;
}

interface ContentTimes {
  startsAt: number;
  endsAt: number | null;
  draft: boolean;
  removedAt: number | null;
}

interface StoredContent {
  id: string;
  kind: ContentKind;
  title: string;
  text: string;
  mediaId: string | null;
  thumbId: string | null;
  cta: ContentCta | null;
  promo: ContentPromo | null;
  endsAt: number | null;
  relocation?: ContentRelocation | null;
}

/**
 * The order of the tests is the rule: removal beats draft, and a draft is never scheduled or live
 * whatever its times. With a start of 100 and an end of 200, 99 is scheduled, 100 to 199 are live
 * and 200 is ended. A null end keeps the item live.
 */
export function contentState(item: ContentTimes, now: number): ContentState {
  if (item.removedAt !== null) return 'removed';
  if (item.draft) return 'draft';
  if (now < item.startsAt) return 'scheduled';
  return item.endsAt === null || now < item.endsAt ? 'live' : 'ended';
}

export function isLive(item: ContentTimes, now: number): boolean {
  return contentState(item, now) === 'live';
}

/** The item as riders get it. */
export function toPublicContent(item: StoredContent) {
  const { id, kind, title, text, cta, promo, endsAt, relocation } = item;
  // Both photos follow the relocation: with one they come from its folder, with null or none from
  // the common one.
  const folder = relocation ? '/content/relocation-media' : '/media';
  const urlOf = (mediaId: string | null) =>
    mediaId === null ? null : `${folder}/${encodeURIComponent(mediaId)}`;
  // The button and the offer are copied field by field, so an extra key in storage does not reach
  // riders. A relocation is passed on whole, and its key is left out when there is none.
  return {
    id,
    kind,
    title,
    text,
    mediaUrl: urlOf(item.mediaId),
    thumbUrl: urlOf(item.thumbId),
    cta: cta && { label: cta.label, action: cta.action },
    promo: promo && {
      modelId: promo.modelId,
      priceOld: promo.priceOld,
      priceNew: promo.priceNew,
      periodLabel: promo.periodLabel,
    },
    endsAt,
    ...(relocation && { relocation }),
  };
}

const MAP_HOSTS = ['2gis.ru', 'maps.yandex.ru'];
/**
 * On this host just one section counts: `/maps` and `/maps/65/` match, `/mapsx` and `/` do not.
 */
const MAP_SECTION = { host: 'yandex.ru', path: /^\/maps(\/|$)/ };

/** Only links to the two map services may lead riders out of the relocation news. */
export function safeRelocationMapUrl(text: string): boolean {
  const url = parsePlainHttps(text);
  if (!url) return false;
  // Compares the parsed host, not the text, so a longer host that merely begins with a listed name
  // fails.
  const isMapSection = url.hostname === MAP_SECTION.host && MAP_SECTION.path.test(url.pathname);
  return MAP_HOSTS.includes(url.hostname) || isMapSection;
}
