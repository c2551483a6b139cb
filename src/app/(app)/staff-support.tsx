export { StaffSupportScreen as default } from '@/features/chat/support/staff-support-screen';
