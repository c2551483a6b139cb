export { Placeholder as StaffUnitScreen } from '@/ui/screens/placeholder';
