export { Placeholder as StaffPartsScreen } from '@/ui/screens/placeholder';
