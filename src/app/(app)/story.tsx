export { StoryScreen as default } from '@/features/content/stories/story-screen';
