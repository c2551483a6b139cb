export { StaffChatsScreen as default } from '@/features/chat/park/staff-chats-screen';
