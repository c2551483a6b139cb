export { Placeholder as StaffTeamRoomScreen } from '@/ui/placeholder';
