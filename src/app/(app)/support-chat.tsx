export { SupportChatScreen as default } from '@/features/chat/support/support-chat-screen';
