export { Placeholder as PartsTab } from '@/ui/screens/placeholder';
