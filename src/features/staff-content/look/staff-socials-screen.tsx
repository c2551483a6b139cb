export { Placeholder as StaffSocialsScreen } from '@/ui/screens/placeholder';
