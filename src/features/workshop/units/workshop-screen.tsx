export { Placeholder as WorkshopScreen } from '@/ui/screens/placeholder';
