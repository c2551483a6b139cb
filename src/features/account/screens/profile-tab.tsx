export { Placeholder as ProfileTab } from '@/ui/placeholder';
