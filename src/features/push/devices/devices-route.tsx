export { Placeholder as DevicesRoute } from '@/ui/screens/placeholder';
