export { StaffTemplatesScreen as default } from '@/features/staff-content/templates/staff-templates-screen';
