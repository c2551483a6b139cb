export { PartsTab as default } from '@/features/workshop/screens/parts-tab';
