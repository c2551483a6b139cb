export { Placeholder as PushHelpScreen } from '@/ui/screens/placeholder';
