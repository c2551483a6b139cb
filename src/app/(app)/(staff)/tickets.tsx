export { TicketsRedirect as default } from '@/features/workshop/tickets/tickets-redirect';
