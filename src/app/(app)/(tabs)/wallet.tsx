export { WalletTab as default } from '@/features/rent/screens/wallet-tab';
