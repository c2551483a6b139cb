export { PushLinkScreen as default } from '@/features/push/registration/push-link-screen';
