export { StaffPushSettingsScreen as default } from '@/features/staff-content/quiet-hours/staff-push-settings-screen';
