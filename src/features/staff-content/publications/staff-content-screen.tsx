export { Placeholder as StaffContentScreen } from '@/ui/screens/placeholder';
