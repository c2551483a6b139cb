export { ServiceTab as default } from '@/features/workshop/screens/service-tab';
