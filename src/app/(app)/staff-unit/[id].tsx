export { StaffUnitScreen as default } from '@/features/workshop/screens/staff-unit-screen';
