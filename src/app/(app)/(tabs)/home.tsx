export { HomeTab as default } from '@/features/rent/screens/home-tab';
