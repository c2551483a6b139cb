export { Placeholder as SupportScreen } from '@/ui/placeholder';
