export { Placeholder as WalletTab } from '@/ui/screens/placeholder';
