export { Placeholder as StaffChatScreen } from '@/ui/placeholder';
