export { StaffIntakeScreen as default } from '@/features/workshop/screens/staff-intake-screen';
