export { Placeholder as StaffMaintenanceScreen } from '@/ui/placeholder';
