export { Placeholder as StaffDepositsScreen } from '@/ui/placeholder';
