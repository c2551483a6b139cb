export { Placeholder as StaffBlacklistScreen } from '@/ui/placeholder';
