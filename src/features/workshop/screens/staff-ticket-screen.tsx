export { Placeholder as StaffTicketScreen } from '@/ui/placeholder';
