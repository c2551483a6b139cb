export { Placeholder as StoryScreen } from '@/ui/screens/placeholder';
