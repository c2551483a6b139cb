export { DevicesRoute as default } from '@/features/push/screens/devices-route';
