export { StaffBroadcastsScreen as default } from '@/features/staff-content/screens/staff-broadcasts-screen';
