export { StaffClientScreen as default } from '@/features/staff/clients/staff-client-screen';
