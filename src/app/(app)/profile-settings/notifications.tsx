export { ProfileNotificationsScreen as default } from '@/features/account/screens/profile-notifications-screen';
