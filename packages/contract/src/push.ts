export const PUSH_PATHS = {
  token: '/push/token',
  ack: '/push/ack',
  test: '/push/test',
  channel: '/push/channel',
  chatDismissals: '/push/chat-dismissals',
} as const;

export function riderPushStatusPath(riderId: string) {
  return `/admin/riders/${encodeURIComponent(riderId)}/push`;
}

/** The most notices that a device asks about in one request. */
export const PUSH_CHAT_DISMISSAL_LIMIT = 100;

/** Where a push may lead. `staff-` routes are for staff, but anyone may have `staff-support`. */
export const PUSH_ROUTES = [
  'chat',
  'wallet',
  'rent',
  'orders',
  'service',
  'sos',
  'notifications',
  'staff-feed',
  'staff-rent-overdue',
  'staff-maintenance-due',
  'staff-chat',
  'staff-orders',
  'staff-tickets',
  'staff-sos',
  'staff-rider',
  'staff-fines',
  'staff-workshop',
  'staff-team',
  'staff-deposits',
  'support',
  'staff-support',
  'staff-summary',
] as const;
export type PushRoute = (typeof PUSH_ROUTES)[number];

/** What every push carries, and every link made from one. */
export type PushData = {
  route: PushRoute;
  /** The order, rider, thread… that the route opens. */
  id?: string;
  /** The push itself, for its acknowledgement. */
  pid?: string;
};

export const PUSH_LINK_BASE = 'tavo://push';

export function pushLink({ route, id, pid }: PushData) {
  const query = [`route=${encodeURIComponent(route)}`];
  if (id !== undefined) query.push(`id=${encodeURIComponent(id)}`);
  if (pid !== undefined) query.push(`pid=${encodeURIComponent(pid)}`);
  return `${PUSH_LINK_BASE}?${query.join('&')}`;
}
