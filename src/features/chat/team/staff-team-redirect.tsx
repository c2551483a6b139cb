/*
 * Sends the user on to the staff chats with `tab` set to `team`.
 */
import { Redirect } from 'expo-router';

export function StaffTeamRedirect() {
  return <Redirect href={{ pathname: '/staff-chats', params: { tab: 'team' } }} />;
}
