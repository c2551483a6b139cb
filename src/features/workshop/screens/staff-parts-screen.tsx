export { Placeholder as StaffPartsScreen } from '@/ui/placeholder';
