export { Placeholder as StaffUnitScreen } from '@/ui/placeholder';
