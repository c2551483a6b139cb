export { Placeholder as SosListScreen } from '@/ui/placeholder';
