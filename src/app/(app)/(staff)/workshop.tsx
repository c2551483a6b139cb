export { WorkshopScreen as default } from '@/features/workshop/units/workshop-screen';
