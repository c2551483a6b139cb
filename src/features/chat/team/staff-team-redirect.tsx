export { Placeholder as StaffTeamRedirect } from '@/ui/screens/placeholder';
