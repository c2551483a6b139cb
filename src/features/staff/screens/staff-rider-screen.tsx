export { Placeholder as StaffRiderScreen } from '@/ui/placeholder';
