export { Placeholder as StaffUnitNotesScreen } from '@/ui/placeholder';
