export { Placeholder as StaffFeedScreen } from '@/ui/placeholder';
