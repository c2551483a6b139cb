export { CallInScreen as default } from '@/features/account/screens/call-in-screen';
