export { DevicesRoute as default } from '@/features/push/devices/devices-route';
