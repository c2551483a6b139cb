export { StaffChatScreen as default } from '@/features/chat/screens/staff-chat-screen';
