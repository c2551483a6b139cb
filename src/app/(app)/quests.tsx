export { QuestsScreen as default } from '@/features/account/screens/quests-screen';
