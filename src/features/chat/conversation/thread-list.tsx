import type { ThreadRow } from './chat-items';
import { ThreadCard } from './components/thread-card';
import { FirstLoadStatus, type FirstLoadStatusProps } from './first-load-status';

interface ThreadListProps extends FirstLoadStatusProps {
  rows: readonly ThreadRow[] | undefined;
  onOpen(id: string): void;
}

/** The conversations of an inbox: riders' threads, team rooms, questions to the support desk. */
export function ThreadList({ onOpen, ...status }: ThreadListProps) {
  return (
    <>
      <FirstLoadStatus {...status} />
      {status.rows?.map((row) => (
        <ThreadCard key={row.id} row={row} onPress={() => onOpen(row.id)} />
      ))}
    </>
  );
}
