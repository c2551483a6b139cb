export { StaffPushSettingsScreen as default } from '@/features/staff-content/screens/staff-push-settings-screen';
