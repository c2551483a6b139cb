export { Placeholder as StaffSupportThreadScreen } from '@/ui/screens/placeholder';
