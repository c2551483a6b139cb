export { Placeholder as StaffBlacklistScreen } from '@/ui/screens/placeholder';
