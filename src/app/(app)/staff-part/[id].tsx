export { StaffPartScreen as default } from '@/features/workshop/screens/staff-part-screen';
