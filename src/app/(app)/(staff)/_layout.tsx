export { StaffLayout as default } from '@/shell/layouts/staff-layout';
