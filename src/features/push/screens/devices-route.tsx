export { Placeholder as DevicesRoute } from '@/ui/placeholder';
