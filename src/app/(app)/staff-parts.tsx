export { StaffPartsScreen as default } from '@/features/workshop/parts/staff-parts-screen';
