export { Placeholder as StaffSupportScreen } from '@/ui/placeholder';
