export { Placeholder as QuestsScreen } from '@/ui/screens/placeholder';
