export { Placeholder as StaffCrmScreen } from '@/ui/placeholder';
