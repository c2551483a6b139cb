export { Placeholder as StaffTemplatesScreen } from '@/ui/screens/placeholder';
