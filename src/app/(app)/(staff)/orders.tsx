export { OrdersTab as default } from '@/features/staff/screens/orders-tab';
