export { Placeholder as StaffSocialsScreen } from '@/ui/placeholder';
