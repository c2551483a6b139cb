export { Placeholder as StaffWorkshopHoursScreen } from '@/ui/screens/placeholder';
