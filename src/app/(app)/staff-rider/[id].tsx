export { StaffRiderScreen as default } from '@/features/staff/screens/staff-rider-screen';
