/*
 * Fixes the kinds of staff feed items, the records they may refer to and the admin paths of the
 * feed.
 */
import type { StaffOverdueKind } from './schemas/staff-feed';

export const STAFF_FEED_KIND_VALUES = [
  'order_new',
  'ticket_new',
  'chat_message',
  'rent_overdue',
  'maintenance_due',
  'fine_overdue',
  'note_timer',
  'sos_new',
  'rider_new',
  'booking_cancelled',
  'appointment_soon',
  'unit_ready',
  'referral_new',
  'digest',
  'unit_returned',
  'unit_cosmetic',
  'order_changed',
  'order_cancelled',
] as const;

/** The records that a feed item may be about. */
export const STAFF_FEED_REF_VALUES = ['rider', 'order', 'ticket', 'unit', 'fine', 'sos'] as const;

export const STAFF_FEED_PATHS = {
  feed: '/admin/feed',
  // `kind` goes into the path unencoded, so each StaffOverdueKind has to be a plain path segment.
  overdue: (kind: StaffOverdueKind) => `/admin/feed/overdue/${kind}`,
  unread: '/admin/feed/unread',
  seen: '/admin/feed/seen',
  read: '/admin/feed/read',
  readSnapshot: '/admin/feed/read-snapshot',
} as const;
