export { StaffWorkshopListScreen as default } from '@/features/workshop/screens/staff-workshop-list-screen';
