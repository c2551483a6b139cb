/*
 * Decides which push notifications reach whom: owners get only the listed kinds, other roles get
 * all of them.
 */
import type { Role } from '../roles';

/** An owner is spared the shift's routine, which is all of kind `other`. */
export const OWNER_PUSH_KINDS = [
  'sos',
  'rider_new',
  'rider_message',
  'team_message',
  'announcement',
  'day_total',
] as const;
export const STAFF_PUSH_KINDS = [...OWNER_PUSH_KINDS, 'other'] as const;
export type StaffPushKind = (typeof STAFF_PUSH_KINDS)[number];

/**
 * A call without a kind counts as 'other', so it is refused for an owner.
 */
export function staffPushAllowed(role: Role, kind: StaffPushKind = 'other'): boolean {
  return role !== 'owner' || OWNER_PUSH_KINDS.some((allowed) => allowed === kind);
}

export function staffPushKindOfFeed(feedKind: string): StaffPushKind {
  if (feedKind === 'sos_new') return 'sos';
  // Feed kinds without a push kind of their own become 'other' and so skip owners.
  return feedKind === 'rider_new' ? feedKind : 'other';
}

export function ownerDayTotalText(issued: number, returned: number): string {
  return `Выдано ${issued}, вернули ${returned}`;
}
