export { Placeholder as BonusesTab } from '@/ui/screens/placeholder';
