export { Placeholder as ProfileNotificationsScreen } from '@/ui/screens/placeholder';
