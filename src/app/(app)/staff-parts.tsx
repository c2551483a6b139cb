export { StaffPartsScreen as default } from '@/features/workshop/screens/staff-parts-screen';
