export { StaffPricesScreen as default } from '@/features/staff-content/screens/staff-prices-screen';
