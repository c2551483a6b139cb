export { ProfileTab as default } from '@/features/account/profile/profile-tab';
