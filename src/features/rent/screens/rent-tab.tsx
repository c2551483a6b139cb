export { Placeholder as RentTab } from '@/ui/placeholder';
