export { PhoneScreen as default } from '@/features/account/sign-in/phone-screen';
