export { Placeholder as PushHelpScreen } from '@/ui/placeholder';
