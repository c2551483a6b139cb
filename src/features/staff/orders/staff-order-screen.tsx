export { Placeholder as StaffOrderScreen } from '@/ui/screens/placeholder';
