export { Placeholder as SosListScreen } from '@/ui/screens/placeholder';
