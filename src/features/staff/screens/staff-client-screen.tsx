export { Placeholder as StaffClientScreen } from '@/ui/placeholder';
