export { StaffIntakeScreen as default } from '@/features/workshop/intake/staff-intake-screen';
