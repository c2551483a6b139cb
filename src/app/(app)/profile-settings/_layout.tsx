export { ProfileSettingsLayout as default } from '@/features/account/settings/profile-settings-layout';
