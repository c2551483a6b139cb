export { Placeholder as StaffBroadcastsScreen } from '@/ui/placeholder';
