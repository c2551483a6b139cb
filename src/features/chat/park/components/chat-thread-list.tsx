import { useLiveTick } from '@/core/live/ticks';
import { parkNow } from '@/core/park-now';
import { useLoad } from '@/core/use-load';
import { ru } from '@/i18n';
import { openScreen } from '@/ui/navigation/open-screen';
import { useWhileFocused } from '@/ui/navigation/use-while-focused';
import { ThreadList } from '../../conversation/thread-list';
import { loadThreads } from '../park-chat';
import { threadRow } from '../park-views';

export function ChatThreadList() {
  const threads = useLoad(loadThreads, useWhileFocused(useLiveTick('chat.updated')));
  const now = new Date(parkNow());
  return (
    <ThreadList
      load={threads}
      rows={threads.data?.items.map((thread) => threadRow(thread, now))}
      failedText={ru.staffBatchChat.threadsFailed}
      emptyText={ru.staffBatchChat.threadsEmpty}
      onOpen={(id) => openScreen({ pathname: '/staff-chat/[id]', params: { id } })}
    />
  );
}
