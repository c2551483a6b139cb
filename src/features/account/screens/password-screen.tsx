export { Placeholder as PasswordScreen } from '@/ui/placeholder';
