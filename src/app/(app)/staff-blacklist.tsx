export { StaffBlacklistScreen as default } from '@/features/staff/blacklist/staff-blacklist-screen';
