export { Placeholder as StaffIntakeScreen } from '@/ui/screens/placeholder';
