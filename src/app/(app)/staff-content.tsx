export { StaffContentScreen as default } from '@/features/staff-content/publications/staff-content-screen';
