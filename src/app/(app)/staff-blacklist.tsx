export { StaffBlacklistScreen as default } from '@/features/staff/screens/staff-blacklist-screen';
