export { StoryScreen as default } from '@/features/content/screens/story-screen';
