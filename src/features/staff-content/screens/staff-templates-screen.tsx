export { Placeholder as StaffTemplatesScreen } from '@/ui/placeholder';
