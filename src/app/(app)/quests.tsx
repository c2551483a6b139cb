export { QuestsScreen as default } from '@/features/account/bonuses/quests-screen';
