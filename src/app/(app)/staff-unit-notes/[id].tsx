export { StaffUnitNotesScreen as default } from '@/features/workshop/screens/staff-unit-notes-screen';
