export { Placeholder as CallInScreen } from '@/ui/placeholder';
