export { PhoneScreen as default } from '@/features/account/screens/phone-screen';
