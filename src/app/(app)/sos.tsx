export { SosScreen as default } from '@/features/workshop/sos/sos-screen';
