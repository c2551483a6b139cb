export { Placeholder as StaffChatsScreen } from '@/ui/screens/placeholder';
