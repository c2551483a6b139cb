export { ProfileSettingsScreen as default } from '@/features/account/screens/profile-settings-screen';
