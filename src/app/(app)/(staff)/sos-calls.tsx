export { SosListScreen as default } from '@/features/workshop/sos/sos-list-screen';
