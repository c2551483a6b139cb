export { Placeholder as Index } from '@/ui/placeholder';
