export { Placeholder as RegisterScreen } from '@/ui/placeholder';
