export { Placeholder as SupportChatScreen } from '@/ui/placeholder';
