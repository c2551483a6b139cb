export { Placeholder as StaffPushSettingsScreen } from '@/ui/placeholder';
