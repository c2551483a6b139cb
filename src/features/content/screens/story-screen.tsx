export { Placeholder as StoryScreen } from '@/ui/placeholder';
