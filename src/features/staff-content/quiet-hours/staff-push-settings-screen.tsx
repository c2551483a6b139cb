export { Placeholder as StaffPushSettingsScreen } from '@/ui/screens/placeholder';
