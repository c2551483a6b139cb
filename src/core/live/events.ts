/**
 * Names the events of the live streams, the paths the streams are served at and the groups that
 * screens reload on. The lists for each kind of stream are merged into `EVENT_TYPES`, which is
 * what a stream is told to listen for and what `LiveEventType` is derived from. `ready` stands
 * outside those lists: the channel takes it as the sign that a stream is open, and the tick
 * counters add it to the count of any type.
 */
export const READY_EVENT = 'ready';

/**
 * A name that is in none of these lists is not listened for.
 */
export const RIDER_EVENT_TYPES = [
  'notification.created',
  'notification.read',
  'waitlist.updated',
  'ticket.updated',
  'order.updated',
  'sos.updated',
  'rider.updated',
  'content.changed',
  'chat.updated',
  'fine.updated',
  'support.changed',
] as const;

export const STAFF_EVENT_TYPES = [
  'rider.created',
  'rider.updated',
  'ticket.created',
  'ticket.updated',
  'sos.created',
  'sos.updated',
  'order.created',
  'order.updated',
  'content.changed',
  'broadcast.sent',
  'chat.updated',
  'workshop.updated',
  'fine.updated',
  'workshop.reminder',
  'feed.updated',
  'feed.read',
  'waitlist.updated',
  'staffchat.updated',
  'parts.updated',
  'crm.updated',
  'support.changed',
] as const;

export const SUPPORT_EVENT_TYPES = ['support.updated'] as const;

export const ACCOUNT_EVENT_TYPES = ['devices.updated', 'content.changed'] as const;

/** Every event that any stream may send, each once. */
export const EVENT_TYPES = [
  ...new Set([
    READY_EVENT,
    ...RIDER_EVENT_TYPES,
    ...STAFF_EVENT_TYPES,
    ...SUPPORT_EVENT_TYPES,
    ...ACCOUNT_EVENT_TYPES,
  ] as const),
];

/**
 * The union stays exact only while the lists are `as const`; as plain strings they would let a
 * misspelt name into `SCREEN_EVENTS`.
 */
export type LiveEventType = (typeof EVENT_TYPES)[number];

/** A rider who has no profile yet follows the account only. */
export const EVENT_PATHS = {
  rider: '/me/events',
  staff: '/admin/events',
  account: '/auth/events',
} as const;

/** What staff screens reload on; spread a group into `useLiveTick`. */
export const SCREEN_EVENTS = {
  devices: ['devices.updated'],
  clientCard: [
    'rider.updated',
    'order.created',
    'order.updated',
    'ticket.created',
    'ticket.updated',
  ],
  riderBasic: ['rider.updated', 'ticket.created', 'ticket.updated'],
  unit: ['workshop.updated'],
  fleet: ['crm.updated', 'workshop.updated'],
  crm: ['crm.updated'],
  deposits: ['rider.updated', 'crm.updated'],
  summary: [
    'rider.created',
    'ticket.created',
    'ticket.updated',
    'sos.created',
    'sos.updated',
    'order.created',
    'order.updated',
    'content.changed',
    'broadcast.sent',
    'crm.updated',
  ],
} as const satisfies Record<string, readonly LiveEventType[]>;
