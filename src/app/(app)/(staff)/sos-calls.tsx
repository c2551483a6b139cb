export { SosListScreen as default } from '@/features/workshop/screens/sos-list-screen';
