/*
 * Defines the wire shapes for broadcasts to riders and for staff reply templates. Each shape is a
 * runtime TypeBox schema plus a static type of the same name derived from it, so a change to the
 * schema moves both. The two request bodies leave each field optional and only cap sizes, while
 * the records sent back require their core fields. Objects are closed, so an unlisted field fails
 * validation, and both lists wrap their record in the shared page shape with its `nextCursor`.
 */
import { BROADCAST_AUDIENCES_V2 } from '@tavo/domain/broadcasts';
import Type, { type Static } from 'typebox';
import { closed, Count, Instant, nullable, optionalNull, page, pageQuery } from './common';

/**
 * The values come from the domain list, so one added there is accepted here too. `BroadcastBody`
 * takes its audience as any string of up to 32 characters, so an unknown name passes that schema
 * but not this one.
 */
export const BroadcastAudience = Type.Enum(BROADCAST_AUDIENCES_V2);
export type BroadcastAudience = Static<typeof BroadcastAudience>;

export const BroadcastState = Type.Enum(['scheduled', 'sent', 'cancelled']);
export type BroadcastState = Static<typeof BroadcastState>;

/** Loose on purpose: the server judges the fields together and answers with field errors. */
export const BroadcastBody = closed({
  title: Type.Optional(Type.String({ maxLength: 500 })),
  text: Type.Optional(Type.String({ maxLength: 4000 })),
  audience: Type.Optional(Type.String({ maxLength: 32 })),
  /** Null sends at once. */
  sendAt: optionalNull(Instant),
  /** Advertising reaches only riders who consented to it. */
  advertising: Type.Optional(Type.Boolean()),
  riderIds: Type.Optional(Type.Array(Type.String({ maxLength: 36 }), { maxItems: 500 })),
  modelId: optionalNull(Type.String({ maxLength: 40 })),
  inactiveDays: optionalNull(Type.Integer()),
  repeatCount: Type.Optional(Type.Integer()),
  repeatEveryHours: optionalNull(Type.Integer()),
});
export type BroadcastBody = Static<typeof BroadcastBody>;

/**
 * Each count is checked alone, as a whole number from 0 up; keeping `pushable` within `recipients`
 * is left to whoever fills them in.
 */
export const BroadcastPreview = closed({
  recipients: Count,
  /** How many of them would get a push. */
  pushable: Count,
});
export type BroadcastPreview = Static<typeof BroadcastPreview>;

export const SeriesCancelled = closed({ cancelled: Count });
export type SeriesCancelled = Static<typeof SeriesCancelled>;

/**
 * The `nullable` times must be present even when null, while the `optionalNull` fields at the end
 * may be missing as well, so readers have to treat absent and null alike there. `state` travels
 * beside the times, and the schema doesn't tie them together.
 */
export const AdminBroadcast = closed({
  id: Type.String(),
  title: Type.String(),
  text: Type.String(),
  audience: BroadcastAudience,
  advertising: Type.Boolean(),
  sendAt: nullable(Instant),
  sentAt: nullable(Instant),
  cancelledAt: nullable(Instant),
  recipients: nullable(Type.Integer()),
  createdAt: Instant,
  state: BroadcastState,
  riderIds: optionalNull(Type.Array(Type.String())),
  modelId: optionalNull(Type.String()),
  inactiveDays: optionalNull(Type.Integer()),
  seriesId: optionalNull(Type.String()),
  seriesIndex: optionalNull(Type.Integer()),
  seriesTotal: optionalNull(Type.Integer()),
});
export type AdminBroadcast = Static<typeof AdminBroadcast>;

export const AdminBroadcastPage = page(AdminBroadcast);
export type AdminBroadcastPage = Static<typeof AdminBroadcastPage>;

/**
 * Spreads the plain `pageQuery` fields, since a closed object can't be widened afterwards. The
 * limit stays text: '1' to '999' pass, '0' and '050' don't.
 */
export const BroadcastQuery = closed({ ...pageQuery, state: Type.Optional(BroadcastState) });
export type BroadcastQuery = Static<typeof BroadcastQuery>;

export const BroadcastStats = closed({
  id: Type.String(),
  reached: Type.Integer(),
  viewed: Type.Integer(),
  ctaClicks: Type.Integer(),
});
export type BroadcastStats = Static<typeof BroadcastStats>;

export const ReplyTemplate = closed({
  id: Type.String(),
  title: Type.String(),
  text: Type.String(),
  createdAt: Instant,
  updatedAt: Instant,
});
export type ReplyTemplate = Static<typeof ReplyTemplate>;

export const ReplyTemplatePage = page(ReplyTemplate);
export type ReplyTemplatePage = Static<typeof ReplyTemplatePage>;

/**
 * An empty object passes, so whether a title or a text is needed has to be judged after
 * validation.
 */
export const TemplateBody = closed({
  title: Type.Optional(Type.String({ maxLength: 200 })),
  text: Type.Optional(Type.String({ maxLength: 4000 })),
});
export type TemplateBody = Static<typeof TemplateBody>;
