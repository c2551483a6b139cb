export { Placeholder as SupportChatScreen } from '@/ui/screens/placeholder';
