export { StaffRiderScreen as default } from '@/features/staff/clients/staff-rider-screen';
