export { Placeholder as StaffClientScreen } from '@/ui/screens/placeholder';
