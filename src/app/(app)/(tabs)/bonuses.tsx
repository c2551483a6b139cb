export { BonusesTab as default } from '@/features/account/screens/bonuses-tab';
