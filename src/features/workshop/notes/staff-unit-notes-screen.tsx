export { Placeholder as StaffUnitNotesScreen } from '@/ui/screens/placeholder';
