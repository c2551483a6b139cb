export { ProfileSettingsScreen as default } from '@/features/account/settings/profile-settings-screen';
