export { SupportScreen as default } from '@/features/chat/support/support-screen';
