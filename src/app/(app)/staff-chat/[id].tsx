export { StaffChatScreen as default } from '@/features/chat/park/staff-chat-screen';
