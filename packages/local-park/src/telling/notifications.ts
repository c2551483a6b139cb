import { randomUUID } from 'node:crypto';
import type { PushRoute } from '@tavo/contract/push';
import type { Notification, NotificationRef } from '@tavo/contract/schemas/notifications';
import type { Park } from '../park';
import { addNewestFirst } from '../records/newest-first';
import { toRider } from './events';
import { type Push, pushTo } from './pushes';

export interface RiderNotification extends Notification {
  riderId: string;
}

type Notice = Pick<Notification, 'title' | 'text' | 'ref' | 'destination'>;

const PUSH_ROUTES: Record<NotificationRef['kind'], PushRoute> = {
  order: 'orders',
  ticket: 'service',
  sos: 'sos',
  broadcast: 'notifications',
  content: 'notifications',
};

/**
 * A record in the rider's feed, its event and its push; nothing for a rider who is gone. The push
 * leads where `ref` points, unless `push` names another route.
 */
export function notifyRider(
  park: Park,
  riderId: string,
  notice: Notice,
  push: Partial<Push> = {},
): RiderNotification | null {
  const account = park.accounts.byId(riderId);
  if (!account?.rider) return null;
  const added = { ...notice, id: randomUUID(), riderId, read: false, createdAt: park.clock.now() };
  addNewestFirst(park.notifications, added, ({ createdAt }) => createdAt);
  park.events.send(toRider(riderId), 'notification.created', { id: added.id });

  const { title, text, ref } = notice;
  const route = ref ? PUSH_ROUTES[ref.kind] : 'notifications';
  pushTo(park, [account], { title, text, route, id: ref?.id, ...push });
  return added;
}
