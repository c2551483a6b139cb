export { SosScreen as default } from '@/features/workshop/screens/sos-screen';
