export { Placeholder as StaffPricesScreen } from '@/ui/placeholder';
