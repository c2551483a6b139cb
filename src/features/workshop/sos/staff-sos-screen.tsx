export { Placeholder as StaffSosScreen } from '@/ui/screens/placeholder';
