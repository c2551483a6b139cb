export { StaffContentEditScreen as default } from '@/features/staff-content/screens/staff-content-edit-screen';
