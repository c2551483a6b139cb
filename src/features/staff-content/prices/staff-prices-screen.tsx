export { Placeholder as StaffPricesScreen } from '@/ui/screens/placeholder';
