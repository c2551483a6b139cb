export { Placeholder as StaffFeedScreen } from '@/ui/screens/placeholder';
