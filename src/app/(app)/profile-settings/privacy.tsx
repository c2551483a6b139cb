export { ProfilePrivacyScreen as default } from '@/features/account/screens/profile-privacy-screen';
