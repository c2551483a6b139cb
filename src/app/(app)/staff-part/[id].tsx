export { StaffPartScreen as default } from '@/features/workshop/parts/staff-part-screen';
