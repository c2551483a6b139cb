export { SupportFaqEditScreen as default } from '@/features/chat/support/support-faq-edit-screen';
