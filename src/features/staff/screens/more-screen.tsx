export { Placeholder as MoreScreen } from '@/ui/placeholder';
