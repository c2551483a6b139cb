export { CallInScreen as default } from '@/features/account/sign-in/call-in-screen';
