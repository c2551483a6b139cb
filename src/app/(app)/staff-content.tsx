export { StaffContentScreen as default } from '@/features/staff-content/screens/staff-content-screen';
