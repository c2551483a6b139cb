export { StaffUnitScreen as default } from '@/features/workshop/units/staff-unit-screen';
