export { SupportScreen as default } from '@/features/chat/screens/support-screen';
