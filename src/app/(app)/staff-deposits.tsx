export { StaffDepositsScreen as default } from '@/features/staff/money/staff-deposits-screen';
