export { StaffSocialsScreen as default } from '@/features/staff-content/screens/staff-socials-screen';
