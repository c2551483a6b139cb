export { RentTab as default } from '@/features/rent/rent/rent-tab';
