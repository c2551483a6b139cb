export { Placeholder as StaffSosScreen } from '@/ui/placeholder';
