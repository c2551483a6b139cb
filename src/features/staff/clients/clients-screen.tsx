export { Placeholder as ClientsScreen } from '@/ui/screens/placeholder';
