export { StaffSosScreen as default } from '@/features/workshop/sos/staff-sos-screen';
