export { StaffContentEditScreen as default } from '@/features/staff-content/publications/staff-content-edit-screen';
