export { Placeholder as StaffWorkshopHoursScreen } from '@/ui/placeholder';
