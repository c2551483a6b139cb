export { Placeholder as WalletTab } from '@/ui/placeholder';
