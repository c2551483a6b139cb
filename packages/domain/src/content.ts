import type { AdminContent, ContentState, PublicContent } from '@tavo/contract/schemas/content';
import { DAY_MS } from './park-time';
import { parsePlainHttps } from './web-links';

export const CONTENT_KINDS = ['story', 'promo', 'banner'] as const;
export const CONTENT_CTA_ACTIONS = ['goBooking', 'goBonuses', 'openPay'] as const;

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

type ContentTimes = Pick<AdminContent, 'startsAt' | 'endsAt' | 'draft' | 'removedAt'>;
type StoredContent = Omit<PublicContent, 'mediaUrl' | 'thumbUrl' | 'viewed'> &
  Pick<AdminContent, 'mediaId' | 'thumbId'>;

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
export function toPublicContent(item: StoredContent): PublicContent {
  const { id, kind, title, text, cta, promo, endsAt, relocation } = item;
  const folder = relocation ? '/content/relocation-media' : '/media';
  const urlOf = (mediaId: string | null) =>
    mediaId === null ? null : `${folder}/${encodeURIComponent(mediaId)}`;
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
const MAP_SECTION = { host: 'yandex.ru', path: /^\/maps(\/|$)/ };

/** Only links to the two map services may lead riders out of the relocation news. */
export function safeRelocationMapUrl(text: string): boolean {
  const url = parsePlainHttps(text);
  if (!url) return false;
  const isMapSection = url.hostname === MAP_SECTION.host && MAP_SECTION.path.test(url.pathname);
  return MAP_HOSTS.includes(url.hostname) || isMapSection;
}
