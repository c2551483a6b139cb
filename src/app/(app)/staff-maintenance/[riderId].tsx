export { StaffMaintenanceScreen as default } from '@/features/workshop/maintenance/staff-maintenance-screen';
