export { StaffWorkshopListScreen as default } from '@/features/workshop/units/staff-workshop-list-screen';
