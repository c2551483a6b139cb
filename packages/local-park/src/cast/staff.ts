import type { StaffCard } from '../records/accounts';
import type { Park } from '../park';

const PASSWORD = 'park-2026';

const TEAM: Readonly<Record<string, Omit<StaffCard, 'password'>>> = {
  '9130000003': { role: 'technician', title: 'technician' },
  '9130000004': { role: 'manager', title: 'manager' },
  '9130000005': { role: 'owner', title: 'owner' },
  '9130000006': { role: 'manager', title: 'manager', viewedRole: 'rider' },
};

export function seedStaff({ accounts }: Park) {
  for (const [phone, card] of Object.entries(TEAM)) {
    accounts.open(phone, { staff: { ...card, password: PASSWORD } });
  }
  // Hired today: the first sign-in asks for a new password.
  accounts.open('9130000007', {
    staff: { role: 'technician', title: 'technician', password: null },
  });
}
