export { StaffWorkshopHoursScreen as default } from '@/features/workshop/hours/staff-workshop-hours-screen';
