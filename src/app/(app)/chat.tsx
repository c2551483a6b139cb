export { ChatScreen as default } from '@/features/chat/park/chat-screen';
