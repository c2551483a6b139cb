export { MoreScreen as default } from '@/features/staff/panel/more-screen';
