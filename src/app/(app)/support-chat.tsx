export { SupportChatScreen as default } from '@/features/chat/screens/support-chat-screen';
