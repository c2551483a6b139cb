/*
 * Serves the staff feed, its read marks and the two overdue lists behind its summaries. The feed
 * is one list for the whole park, narrowed for each member by the rights in NEEDS. Reading works
 * in two ways: a client names the versions it has seen, or takes a snapshot of what is unread and
 * later sends back its id. Either way only those exact versions are marked, so news that arrives
 * in between stays unread.
 */
import { randomUUID } from 'node:crypto';
import {
  StaffFeedPage,
  StaffFeedQuery,
  StaffFeedReadRequest,
  StaffFeedReadSnapshot,
  StaffFeedUnread,
  StaffOverdueList,
} from '@tavo/contract/schemas/staff-feed';
import { STAFF_FEED_PATHS } from '@tavo/contract/staff-feed';
import type { AdminAction } from '@tavo/domain/roles';
import { ownRecords, type Routes } from '../../area';
import type { Staff } from '../../records/accounts';
import { mayDo, staffOf } from '../../server/guard';
import { pageOf } from '../../server/paging';
import { Refusal } from '../../server/refusal';
import { type FeedItem, readFeedItems } from '../../telling/staff-feed';
import { overdueMaintenance, overdueRents } from './overdue';

/** A member sees only what he may open. */
const NEEDS: Record<FeedItem['kind'], AdminAction> = {
  order_new: 'manageOrders',
  order_changed: 'manageOrders',
  order_cancelled: 'manageOrders',
  ticket_new: 'acceptTicket',
  booking_cancelled: 'manageBookings',
  appointment_soon: 'manageBookings',
  chat_message: 'chatWithRiders',
  sos_new: 'handleSos',
  rider_new: 'viewRiders',
  rent_overdue: 'viewRiders',
  referral_new: 'manageReferrals',
  maintenance_due: 'viewMaintenance',
  fine_overdue: 'manageFines',
  note_timer: 'logRepairs',
  unit_ready: 'logRepairs',
  unit_returned: 'logRepairs',
  unit_cosmetic: 'logRepairs',
  digest: 'viewSummary',
};

/**
 * A revision goes with each id because an item can change after it was seen.
 */
type Versions = Pick<FeedItem, 'id' | 'revision'>[];

/**
 * Snapshots are looked up by park and held in memory, each with the member it was made for.
 */
const snapshots = ownRecords(() => new Map<string, { memberId: string; items: Versions }>());

export const feedRoutes: Routes = (app, park) => {
  // Unread counts build on this same filter, so a member is not told of unread items that he
  // cannot open.
  const feedOf = (member: Staff) => park.staffFeed.filter(({ kind }) => mayDo(member, NEEDS[kind]));
  const unreadOf = (member: Staff) => feedOf(member).filter(({ readBy }) => !readBy.has(member.id));

  function versionsToRead(member: Staff, body: StaffFeedReadRequest): Versions {
    if ('items' in body) return body.items;
    const snapshot = snapshots(park).get(body.snapshot);
    // An unknown snapshot gives undefined here and so fails the same comparison as one of another
    // member; both answer snapshot_expired.
    if (snapshot?.memberId !== member.id) throw new Refusal(409, 'snapshot_expired');
    return snapshot.items;
  }

  app.get(
    STAFF_FEED_PATHS.feed,
    { schema: { querystring: StaffFeedQuery, response: { 200: StaffFeedPage } } },
    async (request) => {
      const member = staffOf(park, request);
      const { items, nextCursor } = pageOf(feedOf(member), request.query);
      // The rider's id and the set of readers stay on the server; the member gets only his own
      // unread flag. The unread total covers his whole feed, not just this page.
      return {
        items: items.map(({ riderId: _, readBy, ...item }) => ({
          ...item,
          unread: !readBy.has(member.id),
        })),
        nextCursor,
        unread: unreadOf(member).length,
      };
    },
  );

  app.get(
    STAFF_FEED_PATHS.readSnapshot,
    { schema: { response: { 200: StaffFeedReadSnapshot } } },
    async (request) => {
      const member = staffOf(park, request);
      const snapshot = randomUUID();
      const items = unreadOf(member).map(({ id, revision }) => ({ id, revision }));
      snapshots(park).set(snapshot, { memberId: member.id, items });
      return { snapshot };
    },
  );

  app.post(
    STAFF_FEED_PATHS.read,
    { schema: { body: StaffFeedReadRequest, response: { 200: StaffFeedUnread } } },
    async (request) => {
      const member = staffOf(park, request);
      const seen = versionsToRead(member, request.body);
      // Both id and revision must match. If revision 3 was seen and the item is now at 4, it stays
      // unread.
      readFeedItems(park, member.id, (item) =>
        seen.some(({ id, revision }) => id === item.id && revision === item.revision),
      );
      return { count: unreadOf(member).length };
    },
  );

  for (const [kind, action, listOf] of [
    ['rent', 'viewRiders', overdueRents],
    ['maintenance', 'viewMaintenance', overdueMaintenance],
  ] as const) {
    app.get(
      STAFF_FEED_PATHS.overdue(kind),
      { schema: { response: { 200: StaffOverdueList } } },
      async (request) => {
        // Called for its refusal only: a member without the right gets 403 before the list is
        // computed.
        staffOf(park, request, action);
        return listOf(park);
      },
    );
  }
};
