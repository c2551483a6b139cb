export { PushHelpScreen as default } from '@/features/push/help/push-help-screen';
