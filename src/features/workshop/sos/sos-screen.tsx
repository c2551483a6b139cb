export { Placeholder as SosScreen } from '@/ui/screens/placeholder';
