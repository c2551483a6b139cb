export { Placeholder as ChatScreen } from '@/ui/screens/placeholder';
