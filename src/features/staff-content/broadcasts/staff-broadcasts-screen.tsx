export { Placeholder as StaffBroadcastsScreen } from '@/ui/screens/placeholder';
