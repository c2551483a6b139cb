export { TicketsRedirect as default } from '@/features/workshop/screens/tickets-redirect';
