export { StaffBroadcastsScreen as default } from '@/features/staff-content/broadcasts/staff-broadcasts-screen';
