export { Placeholder as StaffIntakeScreen } from '@/ui/placeholder';
