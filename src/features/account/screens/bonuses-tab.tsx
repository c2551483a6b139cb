export { Placeholder as BonusesTab } from '@/ui/placeholder';
