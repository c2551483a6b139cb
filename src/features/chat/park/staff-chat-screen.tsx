export { Placeholder as StaffChatScreen } from '@/ui/screens/placeholder';
