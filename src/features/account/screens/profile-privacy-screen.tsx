export { Placeholder as ProfilePrivacyScreen } from '@/ui/placeholder';
