export { Placeholder as PhoneScreen } from '@/ui/placeholder';
