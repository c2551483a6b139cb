/*
 * Serves a rider's feed, marks notifications as read and lets staff send one. Unread ones are
 * filtered from the park's list at each request, so there is no counter to keep in step. A
 * snapshot freezes the ids unread at one moment; reading by it leaves alone whatever arrived
 * later, which reading all would not.
 */
import { randomUUID } from 'node:crypto';
import { NOTIFICATION_PATHS } from '@tavo/contract/notifications';
import { PageQuery } from '@tavo/contract/schemas/common';
import {
  NotificationFeed,
  NotificationReadResult,
  NotificationReadSnapshot,
  NotifyRequest,
  ReadRequest,
  SentNotification,
} from '@tavo/contract/schemas/notifications';
import { IdParams } from '@tavo/contract/schemas/staff-riders';
import { MINUTE_MS } from '@tavo/domain/park-time';
import { ownRecords, type Routes } from '../../area';
import { riderOf, staffOf } from '../../server/guard';
import { pageOf } from '../../server/paging';
import { pattern } from '../../server/pattern';
import { found, Refusal } from '../../server/refusal';
import { writeAudit } from '../../telling/audit';
import { toRider } from '../../telling/events';
import { notifyRider } from '../../telling/notifications';

/**
 * A snapshot is refused from the very millisecond at which it expires.
 */
const SNAPSHOT_LIFE_MS = 5 * MINUTE_MS;

interface Snapshot {
  riderId: string;
  ids: string[];
  expiresAt: number;
}

const snapshots = ownRecords(() => new Map<string, Snapshot>());

export const notificationRoutes: Routes = (app, park) => {
  const feedOf = (id: string) => park.notifications.filter(({ riderId }) => riderId === id);
  const unreadOf = (riderId: string) => feedOf(riderId).filter(({ read }) => !read);
  const unreadIds = (riderId: string) => unreadOf(riderId).map(({ id }) => id);

  // Turns the three forms of a read request into ids. Those from the body are taken as they come,
  // since the read route matches them against the rider's own unread ones.
  function idsToRead(riderId: string, body: ReadRequest): string[] {
    if ('all' in body) return unreadIds(riderId);
    if ('ids' in body) return body.ids;
    const snapshot = snapshots(park).get(body.snapshot);
    // An unknown snapshot, another rider's and an expired one get the same refusal, so the answer
    // doesn't tell which it was.
    if (snapshot?.riderId !== riderId || snapshot.expiresAt <= park.clock.now()) {
      throw new Refusal(409, 'snapshot_expired');
    }
    return snapshot.ids;
  }

  app.get(
    NOTIFICATION_PATHS.feed,
    { schema: { querystring: PageQuery, response: { 200: NotificationFeed } } },
    async (request) => {
      const { id } = riderOf(park, request);
      const { items, nextCursor } = pageOf(feedOf(id), request.query);
      // The unread count covers the whole feed, not just this page. The rider's id is taken out of
      // each item.
      return {
        items: items.map(({ riderId: _, ...notification }) => notification),
        nextCursor,
        unread: unreadOf(id).length,
      };
    },
  );

  app.get(
    NOTIFICATION_PATHS.readSnapshot,
    { schema: { response: { 200: NotificationReadSnapshot } } },
    async (request) => {
      const { id: riderId } = riderOf(park, request);
      const snapshot = randomUUID();
      const expiresAt = park.clock.now() + SNAPSHOT_LIFE_MS;
      snapshots(park).set(snapshot, { riderId, ids: unreadIds(riderId), expiresAt });
      return { snapshot, expiresAt };
    },
  );

  app.post(
    NOTIFICATION_PATHS.read,
    { schema: { body: ReadRequest, response: { 200: NotificationReadResult } } },
    async (request) => {
      const { id: riderId } = riderOf(park, request);
      const ids = idsToRead(riderId, request.body);
      // Ids that are unknown, already read or another rider's match nothing here and are passed
      // over without an error.
      const changed = unreadOf(riderId).filter(({ id }) => ids.includes(id));
      // filter copies the list but not its items, so this changes the park's own records.
      for (const notification of changed) notification.read = true;
      // Reading the same ids again changes nothing and so sends no event.
      if (changed.length > 0) park.events.send(toRider(riderId), 'notification.read');
      // This counts what is still unread, not what was just read: with five unread and two of them
      // read now, it is 3.
      return { count: unreadOf(riderId).length };
    },
  );

  app.post(
    pattern(NOTIFICATION_PATHS.notify(':id')),
    { schema: { params: IdParams, body: NotifyRequest, response: { 200: SentNotification } } },
    async (request) => {
      const member = staffOf(park, request, 'sendNotification');
      // The null ref comes after the spread, so it overrides any ref in the body.
      const { id, riderId, title, text, createdAt } = found(
        notifyRider(park, request.params.id, { ...request.body, ref: null }),
      );
      // Written after found, so a notification that was not made leaves no audit entry.
      writeAudit(park, member, 'rider.notify', { riderId });
      return { id, riderId, title, text, createdAt };
    },
  );
};
