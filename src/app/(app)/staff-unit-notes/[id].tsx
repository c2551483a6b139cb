export { StaffUnitNotesScreen as default } from '@/features/workshop/notes/staff-unit-notes-screen';
