/*
 * Shows an inbox as a list of cards, with the state of its load above them. The caller turns its
 * data into rows and decides what opening one means; this part only joins the failure text and
 * passes on the id of the pressed row.
 */
import { messageFor } from '@/core/messages';
import type { Loader } from '@/core/use-load';
import { ListStatus } from '@/ui/screens/list-status';
import { SteadyRows } from '@/ui/screens/steady-rows';
import type { ThreadRow } from './chat-items';
import { ThreadCard } from './components/thread-card';

interface ThreadListProps {
  load: Omit<Loader<unknown>, 'updateData'>;
  /**
   * Undefined until there is data; no card is drawn then.
   */
  rows: readonly ThreadRow[] | undefined;
  /** What failed; why is added. */
  failedText: string;
  emptyText: string;
  onOpen(id: string): void;
}

/** The conversations of an inbox: riders' threads, team rooms, questions to the support desk. */
export function ThreadList({ load, rows, failedText, emptyText, onOpen }: ThreadListProps) {
  // The status and the rows are drawn side by side, so rows that are already there stay when a
  // later load fails.
  return (
    <>
      <ListStatus
        load={load}
        rows={rows}
        emptyText={emptyText}
        failureText={`${failedText}. ${messageFor(load.error)}`}
      />
      <SteadyRows>
        {rows?.map((row) => (
          <ThreadCard key={row.id} row={row} onPress={() => onOpen(row.id)} />
        ))}
      </SteadyRows>
    </>
  );
}
