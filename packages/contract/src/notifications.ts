/**
 * Holds the rider's notification paths and builds the staff path that notifies one rider, encoding
 * his id.
 */
export const NOTIFICATION_PATHS = {
  feed: '/me/notifications',
  read: '/me/notifications/read',
  readSnapshot: '/me/notifications/read-snapshot',
  notify: (riderId: string) => `/admin/riders/${encodeURIComponent(riderId)}/notify`,
} as const;
