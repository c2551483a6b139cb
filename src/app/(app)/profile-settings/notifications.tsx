export { ProfileNotificationsScreen as default } from '@/features/account/settings/profile-notifications-screen';
