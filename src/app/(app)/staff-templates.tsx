export { StaffTemplatesScreen as default } from '@/features/staff-content/screens/staff-templates-screen';
