export { StaffTeamRoomScreen as default } from '@/features/chat/screens/staff-team-room-screen';
