/*
 * Maps a push or an item of the staff feed to the screen it leads to, depending on the role. A
 * push passes through `pushTap`, which weighs the claim, and `hrefForPush`, which picks the
 * rider's or the staff's table; feed items have a table of their own. Null means that there is no
 * screen to open.
 */
import type { PushData } from '@tavo/contract/push';
import type { Role } from '@tavo/contract/schemas/auth';
import type { StaffFeedItem } from '@tavo/contract/schemas/staff-feed';
import { can } from '@tavo/domain/roles';
import type { Href } from 'expo-router';
import { overdueSummaryForRole } from '@/features/staff/panel/overdue-summary';

export type PushTap = { kind: 'open'; href: Href } | { kind: 'none' } | { kind: 'already' };

/** `claimed` is false for a push that was opened before. */
export function pushTap(data: PushData | null, role: Role | null, claimed: boolean): PushTap {
  // Comes before the route, so a repeated push answers 'already' even when it has no screen for
  // this role.
  if (!claimed) return { kind: 'already' };
  // Null data or a null role ends as 'none', so a push tapped while nobody is signed in opens
  // nothing.
  const href = data && role && hrefForPush(data, role);
  return href ? { kind: 'open', href } : { kind: 'none' };
}

/** Null for a push to the other audience. */
export function hrefForPush(data: PushData, role: Role): Href | null {
  const { route, id } = data;
  // The two support routes are settled before the roles part, so they work for riders and staff
  // alike. This one ignores the id.
  if (route === 'support') return '/support-chat';
  if (route === 'staff-support') return id ? record('/staff-support/[id]', id) : '/staff-support';
  return role === 'rider' ? riderHref(data) : staffHref(data, role);
}

/**
 * Ids play no part here. A staff route falls through to null, which keeps a rider off the staff
 * screens.
 */
function riderHref({ route }: PushData): Href | null {
  switch (route) {
    case 'chat':
      return '/chat';
    case 'wallet':
      return '/wallet';
    case 'rent':
    case 'orders':
      return '/rent';
    case 'service':
      return '/service';
    case 'sos':
    case 'notifications':
      return '/home';
    default:
      return null;
  }
}

/**
 * With an id most of these open the record, without one its list. Since `pushDataOf` drops an
 * invalid id, such a push also ends at the list.
 */
function staffHref({ route, id }: PushData, role: Role): Href | null {
  switch (route) {
    case 'staff-feed':
      return '/staff-feed';
    case 'staff-rent-overdue':
      return overdueFeed('rent', role);
    case 'staff-maintenance-due':
      return overdueFeed('maintenance', role);
    case 'staff-chat':
      return id ? record('/staff-chat/[id]', id) : '/staff-chats';
    case 'staff-orders':
      return id ? record('/staff-order/[id]', id) : '/orders';
    case 'staff-tickets':
      return id
        ? record('/staff-ticket/[id]', id)
        : { pathname: '/workshop', params: { dir: 'tickets' } };
    case 'staff-sos':
      return id ? record('/staff-sos/[id]', id) : '/sos-calls';
    case 'staff-rider':
      return id ? riderCard(id, role) : '/staff-feed';
    case 'staff-workshop':
      return id ? record('/staff-unit/[id]', id) : '/workshop';
    case 'staff-fines':
      return '/workshop';
    case 'staff-team':
      // Only the id 'team' names a room here; '7' or no id opens the team tab of the chats.
      return id === 'team'
        ? { pathname: '/staff-team/[room]', params: { room: id } }
        : { pathname: '/staff-chats', params: { tab: 'team' } };
    case 'staff-deposits':
      return '/staff-deposits';
    case 'staff-summary':
      return '/more';
    default:
      return null;
  }
}

export function hrefForFeedItem(
  { kind, ref }: Pick<StaffFeedItem, 'kind' | 'ref'>,
  role: Role,
): Href | null {
  // Without a ref there is no record to open, and only maintenance has a general screen to fall
  // back on.
  if (!ref) return kind === 'maintenance_due' ? '/workshop' : null;
  switch (ref.kind) {
    case 'rider':
      // The kind decides between two screens for one rider: a 'chat_message' opens the chat, a
      // 'rider_new' the card.
      return kind === 'chat_message' ? record('/staff-chat/[id]', ref.id) : riderCard(ref.id, role);
    case 'order':
      return record('/staff-order/[id]', ref.id);
    case 'ticket':
      return record('/staff-ticket/[id]', ref.id);
    case 'sos':
      return record('/staff-sos/[id]', ref.id);
    case 'unit':
      return record('/staff-unit/[id]', ref.id);
    case 'fine':
      return '/workshop';
    default:
      return null;
  }
}

/**
 * The id goes in as a parameter, not pasted into the path; the type admits only paths that end in
 * '/[id]'.
 */
const record = (pathname: `/${string}/[id]`, id: string): Href => ({ pathname, params: { id } });

/**
 * Two screens show a rider, and the right 'viewRiders' picks one: a manager gets
 * '/staff-client/[id]', a technician '/staff-rider/[id]'.
 */
const riderCard = (id: string, role: Role) =>
  record(can(role, 'viewRiders') ? '/staff-client/[id]' : '/staff-rider/[id]', id);

/**
 * Opens the feed narrowed to what is overdue if the role has such a summary: 'rent' gives a
 * manager `overdue: 'rent'`, but a technician the plain feed.
 */
function overdueFeed(kind: string, role: Role): Href {
  const overdue = overdueSummaryForRole(kind, role);
  return overdue ? { pathname: '/staff-feed', params: { overdue } } : '/staff-feed';
}
