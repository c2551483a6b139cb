export { Placeholder as ProfileSettingsScreen } from '@/ui/placeholder';
