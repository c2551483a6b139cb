export { PasswordScreen as default } from '@/features/account/sign-in/password-screen';
