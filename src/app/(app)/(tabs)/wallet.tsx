export { WalletTab as default } from '@/features/rent/wallet/wallet-tab';
