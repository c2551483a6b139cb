export { ServiceTab as default } from '@/features/workshop/visits/service-tab';
