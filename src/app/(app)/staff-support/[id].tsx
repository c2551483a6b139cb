export { StaffSupportThreadScreen as default } from '@/features/chat/screens/staff-support-thread-screen';
