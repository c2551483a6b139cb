export { CodeScreen as default } from '@/features/account/sign-in/code-screen';
