export { Placeholder as QuestsScreen } from '@/ui/placeholder';
