export { HomeTab as default } from '@/features/rent/home/home-tab';
