export { Placeholder as StaffTeamRoomScreen } from '@/ui/screens/placeholder';
