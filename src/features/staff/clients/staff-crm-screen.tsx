export { Placeholder as StaffCrmScreen } from '@/ui/screens/placeholder';
