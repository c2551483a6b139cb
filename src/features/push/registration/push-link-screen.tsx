export { Placeholder as PushLinkScreen } from '@/ui/screens/placeholder';
