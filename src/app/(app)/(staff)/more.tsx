export { MoreScreen as default } from '@/features/staff/screens/more-screen';
