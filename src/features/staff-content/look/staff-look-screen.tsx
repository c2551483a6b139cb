export { Placeholder as StaffLookScreen } from '@/ui/screens/placeholder';
