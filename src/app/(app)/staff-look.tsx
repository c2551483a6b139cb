export { StaffLookScreen as default } from '@/features/staff-content/screens/staff-look-screen';
