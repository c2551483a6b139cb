export { WelcomeScreen as default } from '@/features/account/sign-in/welcome-screen';
