export { Placeholder as StaffContentEditScreen } from '@/ui/screens/placeholder';
