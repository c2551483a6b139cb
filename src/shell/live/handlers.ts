import { notifyDevicesChanged } from '@/core/live/device-bus';
import { type LiveEventType, READY_EVENT } from '@/core/live/events';
import { countLiveEvent } from '@/core/live/ticks';
import { profile, refreshProfileOnResume } from '@/features/account/profile/profile';
import { orders } from '@/features/catalog/orders/orders';
import { prices } from '@/features/catalog/prices/prices';
import { stock } from '@/features/catalog/stock/stock';
import { waitlist } from '@/features/catalog/waitlist/waitlist';
import { onChatEvent } from '@/features/chat/park/park-chat';
import { onSupportEvent } from '@/features/chat/support/support';
import { onTeamChatEvent } from '@/features/chat/team/team-chat';
import { content } from '@/features/content/publications/content';
import { notifications } from '@/features/push/notifications/notifications';
import { riderFines } from '@/features/rent/wallet/rider-fines';
import { staffFeed } from '@/features/staff/feed/staff-feed';
import { panel } from '@/features/staff/panel/panel';
import { sos } from '@/features/workshop/sos/sos';
import { workshop } from '@/features/workshop/visits/visits';

export interface LiveEvent {
  type: string;
  /** The record that the event is about. */
  id: string | null;
}

export type LiveHandler = (event: LiveEvent) => unknown;

export interface LiveHandlers {
  /** Also riders who have not registered yet. */
  everybody: readonly LiveHandler[];
  /** Riders with a profile, and staff. */
  members: readonly LiveHandler[];
  staff: readonly LiveHandler[];
  riders: readonly LiveHandler[];
}

/** Not from the server: the app is in front of the user again. */
export const RETURN_EVENT = 'app.returned';

type Cause = LiveEventType | typeof RETURN_EVENT;

const on =
  (causes: readonly Cause[], run: () => unknown): LiveHandler =>
  ({ type }) =>
    causes.some((cause) => cause === type) ? run() : undefined;

/** The booking form asks about the rider's own bike while he has none of the park's. */
const reloadWorkshopForm = () =>
  workshop.store.getState().status === 'idle' ? undefined : workshop.refreshAvailability();

/**
 * What each event sets off, in this order. `ready` says that any event may have been missed: a stream
 * has opened anew, or there has been none for a while.
 * Each feature is named only inside its call, so that the app starts without it.
 */
export const liveHandlers: LiveHandlers = {
  everybody: [
    on([READY_EVENT, RETURN_EVENT, 'devices.updated'], notifyDevicesChanged),
    on([READY_EVENT, RETURN_EVENT], () => content.load()),
    on(['content.changed'], () => content.refresh()),
  ],
  members: [
    ({ type, id }) => onChatEvent(type, id),
    ({ type }) => onTeamChatEvent(type),
    ({ type, id }) => onSupportEvent(type, id),
  ],
  staff: [
    ({ type }) => countLiveEvent(type),
    on([READY_EVENT], () => panel.renew()),
    on([READY_EVENT, RETURN_EVENT, 'feed.updated', 'feed.read'], () => staffFeed.refresh()),
  ],
  riders: [
    on([READY_EVENT, RETURN_EVENT, 'notification.created', 'notification.read'], () =>
      notifications.refresh(),
    ),
    on([READY_EVENT, 'waitlist.updated'], () => waitlist.renew()),
    // A wait ends when its bike is back.
    on([READY_EVENT, 'waitlist.updated', 'order.updated'], () => stock.renew()),
    on([READY_EVENT, 'fine.updated'], () => riderFines.renew()),
    on([READY_EVENT, 'order.updated'], () => orders.refresh()),
    on([READY_EVENT, 'order.updated'], () => prices.renew()),
    on([READY_EVENT, 'sos.updated'], () => sos.refresh()),
    on([READY_EVENT, 'ticket.updated'], () => workshop.refresh()),
    on([READY_EVENT, 'rider.updated'], () => profile.refresh()),
    on([RETURN_EVENT], () => refreshProfileOnResume()),
    on(['rider.updated'], reloadWorkshopForm),
  ],
};
