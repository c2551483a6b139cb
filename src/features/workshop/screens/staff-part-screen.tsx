export { Placeholder as StaffPartScreen } from '@/ui/placeholder';
