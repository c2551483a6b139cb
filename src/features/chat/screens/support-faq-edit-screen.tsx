export { Placeholder as SupportFaqEditScreen } from '@/ui/placeholder';
