export { Placeholder as StaffContentEditScreen } from '@/ui/placeholder';
