export { RentTab as default } from '@/features/rent/screens/rent-tab';
