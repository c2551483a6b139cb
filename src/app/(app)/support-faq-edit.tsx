export { SupportFaqEditScreen as default } from '@/features/chat/screens/support-faq-edit-screen';
