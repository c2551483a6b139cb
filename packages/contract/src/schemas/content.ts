/*
 * Describes the content that riders see, such as stories, promos and the banner, together with the
 * staff's view and edits of it. The public shapes carry ready URLs for media, while the staff's
 * carry media ids and the fields for planning, such as `draft`, `startsAt` and `removedAt`. Kinds,
 * button actions and states come from the domain package, so its lists decide which values
 * validate. Limits on text length sit mainly on what comes in; most strings that go out have none.
 */
import {
  CONTENT_CTA_ACTIONS,
  CONTENT_KINDS,
  CONTENT_STATES,
  RELOCATION_LIMITS,
} from '@tavo/domain/content';
import Type, { type Static } from 'typebox';
import { closed, Instant, nullable, optionalNull, page, pageQuery } from './common';

/**
 * Built from the domain's list and used for the public item, the staff's item, the filter and the
 * request body, so a new kind opens up in all four at once.
 */
export const ContentKind = Type.Enum(CONTENT_KINDS);
export type ContentKind = Static<typeof ContentKind>;

export const ContentCtaAction = Type.Enum(CONTENT_CTA_ACTIONS);
export type ContentCtaAction = Static<typeof ContentCtaAction>;

export const ContentState = Type.Enum(CONTENT_STATES);
export type ContentState = Static<typeof ContentState>;

/**
 * The last millisecond of the year 9999 in UTC. One more would begin the year 10000, which
 * `toISOString` writes with a sign and six digits, so the cap keeps dates in the usual four-digit
 * form.
 */
const END_OF_YEAR_9999 = 253_402_300_799_999;

/** A story's news that the park moves. */
export const ContentRelocation = closed({
  address: Type.String({ maxLength: RELOCATION_LIMITS.textMax }),
  workStartsAt: nullable(Type.Integer({ minimum: 0, maximum: END_OF_YEAR_9999 })),
  hours: Type.String({ maxLength: RELOCATION_LIMITS.textMax }),
  mapUrl: nullable(Type.String({ maxLength: RELOCATION_LIMITS.mapUrlMax })),
  confetti: Type.Boolean(),
});
export type ContentRelocation = Static<typeof ContentRelocation>;

/**
 * The action must be one of the domain's values here, whereas `ContentBody` takes any action of up
 * to 32 characters. A body that validates may therefore still name an action that can't be sent
 * back in this shape.
 */
export const ContentCta = closed({ label: Type.String(), action: ContentCtaAction });
export type ContentCta = Static<typeof ContentCta>;

/** Prices in whole roubles. */
export const ContentPromo = closed({
  modelId: Type.String(),
  priceOld: Type.Integer(),
  priceNew: Type.Integer(),
  periodLabel: Type.String(),
});
export type ContentPromo = Static<typeof ContentPromo>;

/**
 * `cta`, `promo` and `endsAt` are always present and null when they don't apply. `viewed` and
 * `relocation` may be missing altogether, so a reader can't take a missing `viewed` for false
 * without deciding so itself.
 */
export const PublicContent = closed({
  id: Type.String(),
  kind: ContentKind,
  title: Type.String(),
  text: Type.String(),
  mediaUrl: nullable(Type.String()),
  thumbUrl: nullable(Type.String()),
  cta: nullable(ContentCta),
  promo: nullable(ContentPromo),
  endsAt: nullable(Instant),
  viewed: Type.Optional(Type.Boolean()),
  relocation: optionalNull(ContentRelocation),
});
export type PublicContent = Static<typeof PublicContent>;

export const PublicContentList = Type.Array(PublicContent);
export type PublicContentList = Static<typeof PublicContentList>;

/**
 * Query values are text, so the flag is the literal '1'. Leaving it out is the only way to say no:
 * '0', 'true' and an empty value all fail.
 */
export const PublicContentQuery = closed({ announcements: Type.Optional(Type.Literal('1')) });
export type PublicContentQuery = Static<typeof PublicContentQuery>;

/**
 * The banner sits inside an object, so that "no banner" is a null field and `serverNow` still
 * arrives. With both, a client can count down from `endsAt - serverNow` without relying on the
 * device's clock: 61000 minus 1000 leaves 60 seconds.
 */
export const PublicBanner = closed({
  banner: nullable(
    closed({
      title: Type.String({ maxLength: 60 }),
      text: Type.String({ maxLength: 140 }),
      endsAt: nullable(Instant),
    }),
  ),
  serverNow: Instant,
});
export type PublicBanner = Static<typeof PublicBanner>;

export const AdminContent = closed({
  id: Type.String(),
  kind: ContentKind,
  title: Type.String(),
  text: Type.String(),
  mediaId: nullable(Type.String()),
  thumbId: nullable(Type.String()),
  cta: nullable(ContentCta),
  promo: nullable(ContentPromo),
  startsAt: Instant,
  endsAt: nullable(Instant),
  draft: Type.Boolean(),
  notify: Type.Boolean(),
  pinned: Type.Optional(Type.Boolean()),
  relocation: optionalNull(ContentRelocation),
  createdAt: Instant,
  updatedAt: Instant,
  removedAt: nullable(Instant),
  notifiedAt: nullable(Instant),
  state: ContentState,
});
export type AdminContent = Static<typeof AdminContent>;

export const AdminContentPage = page(AdminContent);
export type AdminContentPage = Static<typeof AdminContentPage>;

/**
 * The filters combine with paging in one closed query, so a misspelt filter name is refused rather
 * than ignored and answered with an unfiltered list.
 */
export const AdminContentQuery = closed({
  ...pageQuery,
  state: Type.Optional(ContentState),
  kind: Type.Optional(ContentKind),
});
export type AdminContentQuery = Static<typeof AdminContentQuery>;

/**
 * Shared by the picture and its thumbnail. Absent and null are different inputs: an absent id
 * isn't named by the request, while null is an explicit "no media".
 */
const mediaId = optionalNull(Type.String({ maxLength: 64 }));

/** Creates an item, or changes the fields that it names. */
export const ContentBody = closed({
  kind: Type.Optional(ContentKind),
  title: Type.Optional(Type.String({ maxLength: 500 })),
  text: Type.Optional(Type.String({ maxLength: 4000 })),
  mediaId,
  thumbId: mediaId,
  cta: optionalNull(
    closed({ label: Type.String({ maxLength: 200 }), action: Type.String({ maxLength: 32 }) }),
  ),
  promo: optionalNull(
    closed({
      modelId: Type.String({ maxLength: 64 }),
      priceOld: Type.Integer(),
      priceNew: Type.Integer(),
      periodLabel: Type.String({ maxLength: 200 }),
    }),
  ),
  startsAt: Type.Optional(Instant),
  endsAt: optionalNull(Instant),
  draft: Type.Optional(Type.Boolean()),
  notify: Type.Optional(Type.Boolean()),
  pinned: Type.Optional(Type.Boolean()),
  relocation: optionalNull(ContentRelocation),
});
/**
 * Every top-level field may be absent, but the nested objects are sent whole or as null. A `promo`
 * holding only `priceNew: 900` fails, because its model, old price and period label are required
 * within it.
 */
export type ContentBody = Static<typeof ContentBody>;

/** The item's new end; null for none. */
export const RestoreContentBody = closed({ endsAt: nullable(Instant) });
/**
 * The key itself is required, so an empty object fails: a caller must state either an end or null.
 */
export type RestoreContentBody = Static<typeof RestoreContentBody>;

export const ContentStats = closed({
  id: Type.String(),
  reached: Type.Integer(),
  viewed: Type.Integer(),
  ctaClicks: Type.Integer(),
});
export type ContentStats = Static<typeof ContentStats>;

export const MediaUploaded = closed({
  id: Type.String(),
  width: Type.Integer(),
  height: Type.Integer(),
});
export type MediaUploaded = Static<typeof MediaUploaded>;
