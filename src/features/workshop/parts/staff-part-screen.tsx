export { Placeholder as StaffPartScreen } from '@/ui/screens/placeholder';
