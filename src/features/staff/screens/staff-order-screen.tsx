export { Placeholder as StaffOrderScreen } from '@/ui/placeholder';
