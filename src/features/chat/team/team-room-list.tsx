/*
 * Lists the team rooms with their last messages and unread counts, and opens the one that is
 * tapped. The list loads under a live tick of the team chat's event as its key, and once more on
 * the way back to the screen.
 */
import { StyleSheet } from 'react-native';
import { useLiveTick } from '@/core/live/ticks';
import { useLoad } from '@/core/use-load';
import { useToday } from '@/core/use-now';
import { ru } from '@/i18n';
import { AppText } from '@/ui/display/text';
import { openScreen } from '@/ui/navigation/open-screen';
import { useOnReturn } from '@/ui/navigation/use-on-return';
import { useWhileFocused } from '@/ui/navigation/use-while-focused';
import { ThreadList } from '../conversation/thread-list';
import { loadTeamRooms } from './team-chat';
import { teamRoomRows } from './team-views';

export function TeamRoomList() {
  const list = useLoad(loadTeamRooms, useWhileFocused(useLiveTick('staffchat.updated')));
  const { data, reload } = list;
  // Reading a room changes its unread count, which the list loaded before would still show.
  useOnReturn(reload);
  const today = useToday();

  // Before the first answer `rows` is undefined rather than an empty list, which keeps "not loaded
  // yet" apart from "no rooms". The hint waits for the data too.
  return (
    <>
      {data && (
        <AppText variant="hint" style={styles.hint}>
          {ru.team222.hint}
        </AppText>
      )}
      <ThreadList
        load={list}
        rows={data ? teamRoomRows(data.rooms, today) : undefined}
        failedText={ru.team222.loadFailed}
        emptyText=""
        onOpen={(room) => openScreen({ pathname: '/staff-team/[room]', params: { room } })}
      />
    </>
  );
}

const styles = StyleSheet.create({ hint: { marginBottom: 12, marginHorizontal: 4 } });
