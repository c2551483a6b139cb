export { Placeholder as SosScreen } from '@/ui/placeholder';
