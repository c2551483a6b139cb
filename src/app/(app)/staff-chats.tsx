export { StaffChatsScreen as default } from '@/features/chat/screens/staff-chats-screen';
