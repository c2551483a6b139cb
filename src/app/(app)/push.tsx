export { PushLinkScreen as default } from '@/features/push/screens/push-link-screen';
