export { PushHelpScreen as default } from '@/features/push/screens/push-help-screen';
