/*
 * Opens the accounts of the staff: those in `TEAM`, who share one password, and a technician who
 * has none yet. The team must be opened before the service cards are added, because
 * `accounts.staff` throws for a number without a staff card.
 */
import { STAFF_CARD_CONSENT, staffCardName } from '@tavo/domain/staff-names';
import type { StaffCard } from '../records/accounts';
import type { Park } from '../park';
import { newRider } from '../records/rider-card';

const PASSWORD = 'park-2026';

export const TECHNICIAN = '9130000003';
export const MANAGER = '9130000004';
export const OWNER = '9130000005';

/**
 * Keyed by phone; `seedStaff` adds the password that the type leaves out.
 */
const TEAM: Readonly<Record<string, Omit<StaffCard, 'password'>>> = {
  [TECHNICIAN]: { name: 'Ильин Павел', role: 'technician', title: 'technician' },
  [MANAGER]: { name: 'Соколова Марина', role: 'manager', title: 'manager' },
  [OWNER]: { name: 'Ветров Андрей', role: 'owner', title: 'owner' },
  '9130000006': { name: 'Ким Елена', role: 'manager', title: 'manager', viewedRole: 'rider' },
};

export function seedStaff({ accounts, clock }: Park) {
  for (const [phone, card] of Object.entries(TEAM)) {
    accounts.open(phone, { staff: { ...card, password: PASSWORD } });
  }
  // Service cards, to look at the app as a rider with; the second manager's hasn't come yet.
  for (const member of [TECHNICIAN, MANAGER, OWNER].map(accounts.staff)) {
    const consents = { pdn: STAFF_CARD_CONSENT, offer: STAFF_CARD_CONSENT };
    const form = { name: staffCardName(member.staff.title), consents };
    // `accounts.staff` returns the stored account itself, so this assignment is enough to give it
    // the card.
    member.rider = { ...newRider(member.phone, form, clock.now()), verified: true };
  }
  // Hired today: the first sign-in asks for a new password.
  accounts.open('9130000007', {
    staff: {
      name: 'Захаров Тимур',
      role: 'technician',
      title: 'technician',
      password: null,
      quietHours: true,
    },
  });
}
