export { ProfileSettingsLayout as default } from '@/features/account/profile-settings-layout';
