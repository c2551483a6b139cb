import { editionAtLeast, PDN_EDITIONS } from './consents';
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
