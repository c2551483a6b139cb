export { Placeholder as ProfilePrivacyScreen } from '@/ui/screens/placeholder';
