export { Placeholder as PushLinkScreen } from '@/ui/placeholder';
