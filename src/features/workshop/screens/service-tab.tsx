export { Placeholder as ServiceTab } from '@/ui/placeholder';
