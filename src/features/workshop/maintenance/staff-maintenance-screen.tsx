export { Placeholder as StaffMaintenanceScreen } from '@/ui/screens/placeholder';
