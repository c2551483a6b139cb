import { type StaffTitle, STAFF_TITLE_CAPITAL } from './roles';
import { checkFio } from './full-names';

export const STAFF_CARD_NAMES: Readonly<Record<StaffTitle, string>> = {
  owner: 'Владелец',
  programmer: 'Программист',
  manager: 'Админ',
  technician: 'Техник',
};

/** Stands in a staff card where a rider's card has the edition of his consent. */
export const STAFF_CARD_CONSENT = 'staff';

export const PARK_CHAT_REPLY: Readonly<Record<StaffTitle, string>> = {
  owner: 'Ответ владельца',
  programmer: 'Ответ программиста',
  manager: 'Ответ менеджера',
  technician: 'Ответ техника',
};

export function staffCardName(title: StaffTitle): string {
  return STAFF_CARD_NAMES[title];
}

export function isStaffCardConsent(edition: string): boolean {
  return edition === STAFF_CARD_CONSENT;
}

/** The given name alone: a push may show no more of a rider's name. */
export function pushFirstName(fullName: string): string | null {
  const fio = checkFio(fullName);
  return fio.ok ? fio.name : null;
}

export function validStaffFirstName(text: string): boolean {
  return /^[А-ЯЁа-яёA-Za-z]{2,30}(?:-[А-ЯЁа-яёA-Za-z]{2,30})?$/.test(text);
}

export function staffMessageSummary(title: StaffTitle, firstName?: string | null): string {
  const name = firstName && validStaffFirstName(firstName) ? ` ${firstName}` : '';
  return `${STAFF_TITLE_CAPITAL[title]}${name}: новое сообщение`;
}
