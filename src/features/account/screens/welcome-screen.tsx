export { Placeholder as WelcomeScreen } from '@/ui/placeholder';
