export { Placeholder as HomeTab } from '@/ui/placeholder';
