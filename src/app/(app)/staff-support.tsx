export { StaffSupportScreen as default } from '@/features/chat/screens/staff-support-screen';
