export { StaffFeedScreen as default } from '@/features/staff/feed/staff-feed-screen';
