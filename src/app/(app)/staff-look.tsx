export { StaffLookScreen as default } from '@/features/staff-content/look/staff-look-screen';
