/*
 * Schemas for a rider's notification feed, for marking it read, and for staff sending a
 * notification. The feed takes the properties of an ordinary page and adds a counter to them. A
 * client can get a snapshot first and then send its id back in a `ReadRequest`.
 */
import Type, { type Static } from 'typebox';
import { closed, Count, Instant, nullable, page, Uuid } from './common';
import { WaitlistModelId } from './waitlist';

export const NotificationRef = closed({
  kind: Type.Enum(['broadcast', 'content', 'ticket', 'order', 'sos']),
  id: Type.String(),
});
export type NotificationRef = Static<typeof NotificationRef>;

export const Notification = closed({
  id: Type.String(),
  title: Type.String(),
  text: Type.String(),
  read: Type.Boolean(),
  createdAt: Instant,
  ref: nullable(NotificationRef),
  destination: Type.Optional(closed({ kind: Type.Literal('model'), modelId: WaitlistModelId })),
});
export type Notification = Static<typeof Notification>;

/** `unread` counts the whole feed, not just this page. */
export const NotificationFeed = closed({
  ...page(Notification).properties,
  unread: Type.Integer(),
});
export type NotificationFeed = Static<typeof NotificationFeed>;

/**
 * Exactly these three shapes are accepted, and `{ all: false }` matches none of them. One id that
 * isn't a UUID, or a list that is empty or longer than 200, fails the `ids` form as a whole.
 */
export const ReadRequest = Type.Union([
  closed({ all: Type.Literal(true) }),
  closed({ ids: Type.Array(Uuid, { minItems: 1, maxItems: 200 }) }),
  closed({ snapshot: Uuid }),
]);
export type ReadRequest = Static<typeof ReadRequest>;

/** Names the notifications there are now, so that later ones stay unread. */
export const NotificationReadSnapshot = closed({ snapshot: Uuid, expiresAt: Instant });
export type NotificationReadSnapshot = Static<typeof NotificationReadSnapshot>;

/** What is left unread after a read by snapshot. */
export const NotificationReadResult = closed({ count: Count });
export type NotificationReadResult = Static<typeof NotificationReadResult>;

/**
 * Both texts need at least one character, so an empty title can't be sent.
 */
export const NotifyRequest = closed({
  title: Type.String({ minLength: 1, maxLength: 100 }),
  text: Type.String({ minLength: 1, maxLength: 1000 }),
});
export type NotifyRequest = Static<typeof NotifyRequest>;

export const SentNotification = closed({
  id: Type.String(),
  riderId: Type.String(),
  title: Type.String(),
  text: Type.String(),
  createdAt: Instant,
});
export type SentNotification = Static<typeof SentNotification>;
