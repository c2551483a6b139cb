export { StaffCrmScreen as default } from '@/features/staff/clients/staff-crm-screen';
