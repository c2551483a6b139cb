export { Placeholder as SupportFaqEditScreen } from '@/ui/screens/placeholder';
