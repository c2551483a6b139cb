export { StaffMaintenanceScreen as default } from '@/features/workshop/screens/staff-maintenance-screen';
