export { StaffOrderScreen as default } from '@/features/staff/orders/staff-order-screen';
