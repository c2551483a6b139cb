export { StaffSocialsScreen as default } from '@/features/staff-content/look/staff-socials-screen';
