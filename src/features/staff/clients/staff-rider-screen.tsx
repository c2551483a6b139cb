export { Placeholder as StaffRiderScreen } from '@/ui/screens/placeholder';
