import type { Role } from '@tavo/contract/schemas/auth';

const TECHNICIAN_TABS = ['sos-calls', 'workshop', 'parts', 'more'] as const;
const OFFICE_TABS = ['orders', 'sos-calls', 'workshop', 'clients', 'more'] as const;

export type StaffTab = (typeof TECHNICIAN_TABS | typeof OFFICE_TABS)[number];

/** The tabs of a staff role as they stand in the bar; the first is its home. */
export function staffTabsFor(role: Role): readonly StaffTab[] {
  return role === 'technician' ? TECHNICIAN_TABS : OFFICE_TABS;
}

export function staffHome(role: Role): `/${StaffTab}` {
  return role === 'technician' ? '/sos-calls' : '/orders';
}
