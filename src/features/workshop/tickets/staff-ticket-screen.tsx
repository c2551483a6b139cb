export { Placeholder as StaffTicketScreen } from '@/ui/screens/placeholder';
