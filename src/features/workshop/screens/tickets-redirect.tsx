export { Placeholder as TicketsRedirect } from '@/ui/placeholder';
