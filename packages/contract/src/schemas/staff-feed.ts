import Type, { type Static } from 'typebox';
import { STAFF_FEED_KIND_VALUES, STAFF_FEED_REF_VALUES } from '../staff-feed';
import { closed, Count, Instant, nullable, page, PageQuery, Uuid } from './common';

export const StaffFeedRef = closed({
  kind: Type.Enum(STAFF_FEED_REF_VALUES),
  id: Type.String(),
});
export type StaffFeedRef = Static<typeof StaffFeedRef>;

export const StaffOverdueKind = Type.Enum(['rent', 'maintenance']);
export type StaffOverdueKind = Static<typeof StaffOverdueKind>;

export const StaffFeedItem = closed({
  id: Type.String(),
  /** The item's current version; without it the item can't be marked read by itself. */
  revision: Type.Optional(Uuid),
  kind: Type.Enum(STAFF_FEED_KIND_VALUES),
  title: Type.String(),
  text: Type.String(),
  ref: nullable(StaffFeedRef),
  /** Set on an item that sums up an overdue list. */
  overdueSummary: Type.Optional(StaffOverdueKind),
  createdAt: Instant,
  unread: Type.Boolean(),
});
export type StaffFeedItem = Static<typeof StaffFeedItem>;

export const StaffFeedPage = closed({
  ...page(StaffFeedItem).properties,
  /** In the whole feed, not on this page. */
  unread: Type.Integer(),
});
export type StaffFeedPage = Static<typeof StaffFeedPage>;

export const StaffFeedQuery = PageQuery;
export type StaffFeedQuery = Static<typeof StaffFeedQuery>;

export const StaffFeedUnread = closed({ count: Type.Integer() });
export type StaffFeedUnread = Static<typeof StaffFeedUnread>;

/** Names everything in the feed at one moment, so that later items stay unread. */
export const StaffFeedReadSnapshot = closed({ snapshot: Uuid });
export type StaffFeedReadSnapshot = Static<typeof StaffFeedReadSnapshot>;

export const StaffFeedReadRequest = Type.Union([
  closed({
    items: Type.Array(closed({ id: Uuid, revision: Uuid }), { minItems: 1, maxItems: 200 }),
  }),
  StaffFeedReadSnapshot,
]);
export type StaffFeedReadRequest = Static<typeof StaffFeedReadRequest>;

export const StaffOverdueList = closed({
  items: Type.Array(
    closed({
      id: Type.String(),
      name: nullable(Type.String()),
      bikeTitle: nullable(Type.String()),
      dueAt: nullable(Instant),
      overdueDays: nullable(Count),
    }),
  ),
  /** Bikes due for maintenance today. */
  todayCount: Type.Optional(Count),
});
export type StaffOverdueList = Static<typeof StaffOverdueList>;
