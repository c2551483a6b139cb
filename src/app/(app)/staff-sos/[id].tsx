export { StaffSosScreen as default } from '@/features/workshop/screens/staff-sos-screen';
