export { StaffClientScreen as default } from '@/features/staff/screens/staff-client-screen';
