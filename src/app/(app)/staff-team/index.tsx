export { StaffTeamRedirect as default } from '@/features/chat/screens/staff-team-redirect';
