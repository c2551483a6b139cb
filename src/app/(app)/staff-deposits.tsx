export { StaffDepositsScreen as default } from '@/features/staff/screens/staff-deposits-screen';
