export { StaffSupportThreadScreen as default } from '@/features/chat/support/staff-support-thread-screen';
