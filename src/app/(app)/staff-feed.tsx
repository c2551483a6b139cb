export { StaffFeedScreen as default } from '@/features/staff/screens/staff-feed-screen';
