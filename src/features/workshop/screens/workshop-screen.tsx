export { Placeholder as WorkshopScreen } from '@/ui/placeholder';
