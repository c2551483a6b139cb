export { Placeholder as StaffDepositsScreen } from '@/ui/screens/placeholder';
