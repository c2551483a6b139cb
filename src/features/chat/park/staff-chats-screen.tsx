/*
 * The staff inbox, with a tab for rider chats and one for team rooms. The tabs and the list below
 * them depend on the member's rights, and the opening tab comes from the route. A member with
 * neither right is sent to another screen.
 */
import { Redirect, useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useCan } from '@/features/staff/panel/panel';
import { SettingsHeader } from '@/features/staff/panel/settings-shell';
import { ru } from '@/i18n';
import { Segmented } from '@/ui/controls/segmented';
import { AppScreen } from '@/ui/screens/screens';
import { useCanTeamChat, useTeamUnread } from '../team/team-chat';
import { TeamRoomList } from '../team/team-room-list';
import { ChatThreadList } from './components/chat-thread-list';
import { chatsTabOf, chatsTabs } from './inbox-views';
import { useStaffUnread } from './park-chat';

export function StaffChatsScreen() {
  const { tab } = useLocalSearchParams<{ tab?: string }>();
  const canClients = useCan('chatWithRiders');
  const canTeam = useCanTeamChat();
  // The two unread counts feed the tab labels. Without the right to clients just the team tab is
  // returned, and the switch is not drawn for a single tab.
  const tabs = chatsTabs(useStaffUnread(), useTeamUnread(), canClients);
  // May still say "clients" for a moment after that right is lost, so the list below checks
  // canClients again before it shows client threads.
  const [chosen, choose] = useState(chatsTabOf(tab, canClients));

  // useState reads the route just once, so a new tab parameter, or a change of rights, has to be
  // applied here. With no parameter the member's own choice stays.
  useEffect(() => {
    if (tab !== undefined) choose(chatsTabOf(tab, canClients));
  }, [tab, canClients]);

  // Comes after the hooks, which must run in the same order on each render.
  if (!canClients && !canTeam) return <Redirect href="/more" />;
  return (
    <AppScreen header={<SettingsHeader title={ru.inbox223.title} />}>
      <View style={styles.gap}>
        {tabs.length > 1 && <Segmented options={tabs} value={chosen} onChange={choose} />}
      </View>
      <View style={styles.gap}>
        {chosen === 'clients' && canClients ? <ChatThreadList /> : <TeamRoomList />}
      </View>
    </AppScreen>
  );
}

const styles = StyleSheet.create({ gap: { marginTop: 14 } });
