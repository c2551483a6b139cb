export { Placeholder as StaffChatsScreen } from '@/ui/placeholder';
