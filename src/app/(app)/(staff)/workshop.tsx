export { WorkshopScreen as default } from '@/features/workshop/screens/workshop-screen';
