export { StaffTicketScreen as default } from '@/features/workshop/screens/staff-ticket-screen';
