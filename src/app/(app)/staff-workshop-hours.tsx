export { StaffWorkshopHoursScreen as default } from '@/features/workshop/screens/staff-workshop-hours-screen';
