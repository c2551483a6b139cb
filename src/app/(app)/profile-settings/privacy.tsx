export { ProfilePrivacyScreen as default } from '@/features/account/settings/profile-privacy-screen';
