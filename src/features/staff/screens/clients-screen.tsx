export { Placeholder as ClientsScreen } from '@/ui/placeholder';
