export { StaffTeamRoomScreen as default } from '@/features/chat/team/staff-team-room-screen';
