import type { Role } from '@tavo/contract/schemas/auth';

export const isStaffViewer = (staffRole: Role | null): boolean =>
  staffRole !== null && staffRole !== 'rider';

/** Where the rider's app goes without a rider's card: staff need none, so they never register. */
export const noCardTarget = (staffRole: Role | null): 'retry' | 'register' =>
  isStaffViewer(staffRole) ? 'retry' : 'register';
