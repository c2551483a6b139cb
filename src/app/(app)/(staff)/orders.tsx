export { OrdersTab as default } from '@/features/staff/orders/orders-tab';
