export { Placeholder as StaffContentScreen } from '@/ui/placeholder';
