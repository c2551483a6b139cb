/*
 * Loads the staff's list of rider threads and shows it as an inbox, where pressing a row opens
 * that rider's chat.
 */
import { useLiveTick } from '@/core/live/ticks';
import { useLoad } from '@/core/use-load';
import { useToday } from '@/core/use-now';
import { ru } from '@/i18n';
import { openScreen } from '@/ui/navigation/open-screen';
import { useWhileFocused } from '@/ui/navigation/use-while-focused';
import { ThreadList } from '../../conversation/thread-list';
import { loadThreads } from '../park-chat';
import { threadRow } from '../park-views';

export function ChatThreadList() {
  // The `chat.updated` tick is handed to the load through `useWhileFocused`, tying live reloads to
  // the screen's focus.
  const threads = useLoad(loadThreads, useWhileFocused(useLiveTick('chat.updated')));
  // Read once here, so that all rows are worked out against the same day.
  const today = useToday();
  return (
    <ThreadList
      load={threads}
      rows={threads.data?.items.map((thread) => threadRow(thread, today))}
      failedText={ru.staffBatchChat.threadsFailed}
      emptyText={ru.staffBatchChat.threadsEmpty}
      onOpen={(id) => openScreen({ pathname: '/staff-chat/[id]', params: { id } })}
    />
  );
}
