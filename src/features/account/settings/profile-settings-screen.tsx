export { Placeholder as ProfileSettingsScreen } from '@/ui/screens/placeholder';
