export { Placeholder as OrdersTab } from '@/ui/screens/placeholder';
