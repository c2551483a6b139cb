export { WelcomeScreen as default } from '@/features/account/screens/welcome-screen';
