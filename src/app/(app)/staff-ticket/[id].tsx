export { StaffTicketScreen as default } from '@/features/workshop/tickets/staff-ticket-screen';
