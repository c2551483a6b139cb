export { Placeholder as OrdersTab } from '@/ui/placeholder';
