export { Placeholder as StaffLookScreen } from '@/ui/placeholder';
