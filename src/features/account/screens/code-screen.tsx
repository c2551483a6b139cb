export { Placeholder as CodeScreen } from '@/ui/placeholder';
