export { StaffPricesScreen as default } from '@/features/staff-content/prices/staff-prices-screen';
