export { Placeholder as StaffWorkshopListScreen } from '@/ui/placeholder';
