export { ProfileSettingsLayout as default } from '@/shell/layouts/profile-settings-layout';
