export { StaffCrmScreen as default } from '@/features/staff/screens/staff-crm-screen';
