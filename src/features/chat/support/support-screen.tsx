export { Placeholder as SupportScreen } from '@/ui/screens/placeholder';
