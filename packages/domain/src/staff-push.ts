import { editionAtLeast, PDN_EDITIONS } from './consents';
import type { Role } from './roles';
import { pushFirstName } from './staff-names';

/** Stands for the message of a rider who hasn't agreed to have it shown. */
export const STAFF_PUSH_HIDDEN_TEXT = 'Новое сообщение';

export interface RiderMessagePush {
  title: string;
  showText: boolean;
}

export function pdnAllowsStaffPush(pdnEdition: string | null): boolean {
  return pdnEdition !== null && editionAtLeast(pdnEdition, PDN_EDITIONS.staffPush);
}

/** How a push tells staff of a rider's message to the park or to the support desk. */
export function riderMessagePush(
  kind: 'chat' | 'support',
  riderName: string,
  pdnEdition: string | null,
): RiderMessagePush {
  const showText = pdnAllowsStaffPush(pdnEdition);
  const firstName = showText ? pushFirstName(riderName) : null;
  const title =
    kind === 'chat' ? (firstName ?? 'Клиент') : `Техподдержка · ${firstName ?? 'клиент'}`;
  return { title, showText };
}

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

export function staffPushAllowed(role: Role, kind: StaffPushKind = 'other'): boolean {
  return role !== 'owner' || OWNER_PUSH_KINDS.some((allowed) => allowed === kind);
}

export function staffPushKindOfFeed(feedKind: string): StaffPushKind {
  if (feedKind === 'sos_new') return 'sos';
  return feedKind === 'rider_new' ? feedKind : 'other';
}

export function ownerDayTotalText(issued: number, returned: number): string {
  return `Выдано ${issued}, вернули ${returned}`;
}
