export { BonusesTab as default } from '@/features/account/bonuses/bonuses-tab';
