export { CodeScreen as default } from '@/features/account/screens/code-screen';
