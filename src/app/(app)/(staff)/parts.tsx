export { PartsTab as default } from '@/features/workshop/parts/parts-tab';
