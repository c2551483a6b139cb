export { Placeholder as PartsTab } from '@/ui/placeholder';
