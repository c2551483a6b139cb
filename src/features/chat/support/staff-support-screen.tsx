export { Placeholder as StaffSupportScreen } from '@/ui/screens/placeholder';
