import type { StaffCard } from '../records/accounts';
import type { Park } from '../park';

const PASSWORD = 'park-2026';

export const TECHNICIAN = '9130000003';
export const MANAGER = '9130000004';
export const OWNER = '9130000005';

const TEAM: Readonly<Record<string, Omit<StaffCard, 'password'>>> = {
  [TECHNICIAN]: { name: 'Ильин Павел', role: 'technician', title: 'technician' },
  [MANAGER]: { name: 'Соколова Марина', role: 'manager', title: 'manager' },
  [OWNER]: { name: 'Ветров Андрей', role: 'owner', title: 'owner' },
  '9130000006': { name: 'Ким Елена', role: 'manager', title: 'manager', viewedRole: 'rider' },
};

export function seedStaff({ accounts }: Park) {
  for (const [phone, card] of Object.entries(TEAM)) {
    accounts.open(phone, { staff: { ...card, password: PASSWORD } });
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
