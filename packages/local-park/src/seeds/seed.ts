import type { Park } from '../park';

/** Who a newcomer can sign in as; the seeds give each of them a life in the park. */
export const SIGN_IN_NUMBERS = [
  ['9130000001', 'a new rider'],
  ['9130000002', 'a rider with a rent'],
  ['9130000003', 'a technician, password park-2026'],
  ['9130000004', 'a manager, password park-2026'],
  ['9130000005', 'the owner, password park-2026'],
  ['9130000006', 'a manager who looks at the app as a rider, password park-2026'],
] as const;

export function seed(park: Park) {
  const password = 'park-2026';
  park.accounts.open('9130000003', {
    staff: { role: 'technician', title: 'technician', password },
  });
  park.accounts.open('9130000004', { staff: { role: 'manager', title: 'manager', password } });
  park.accounts.open('9130000005', { staff: { role: 'owner', title: 'owner', password } });
  park.accounts.open('9130000006', {
    staff: { role: 'manager', title: 'manager', password, viewedRole: 'rider' },
  });
}
