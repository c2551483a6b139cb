export { StaffTeamRedirect as default } from '@/features/chat/team/staff-team-redirect';
