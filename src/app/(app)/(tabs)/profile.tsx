export { ProfileTab as default } from '@/features/account/screens/profile-tab';
