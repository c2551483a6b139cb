export { Placeholder as StaffWorkshopListScreen } from '@/ui/screens/placeholder';
