export { Placeholder as ChatScreen } from '@/ui/placeholder';
