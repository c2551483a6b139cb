export { Placeholder as StaffTeamRedirect } from '@/ui/placeholder';
