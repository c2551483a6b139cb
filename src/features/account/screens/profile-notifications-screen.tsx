export { Placeholder as ProfileNotificationsScreen } from '@/ui/placeholder';
