export { Placeholder as StaffSupportThreadScreen } from '@/ui/placeholder';
