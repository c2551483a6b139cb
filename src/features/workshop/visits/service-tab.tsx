export { Placeholder as ServiceTab } from '@/ui/screens/placeholder';
