export { StaffOrderScreen as default } from '@/features/staff/screens/staff-order-screen';
