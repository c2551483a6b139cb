import { messageFor } from '@/core/messages';
import type { LoadState } from '@/core/use-load';
import { ListStatus, type ListStatusProps } from '@/ui/screens/list-status';

export interface FirstLoadStatusProps extends Omit<ListStatusProps, 'load' | 'failureText'> {
  load: LoadState<unknown>;
  /** What failed; why is added. */
  failedText: string;
}

/** For a list that reloads by itself: once it is on screen, a failure changes nothing. */
export function FirstLoadStatus({ load, failedText, ...status }: FirstLoadStatusProps) {
  return (
    <ListStatus
      {...status}
      load={load.data === null ? load : { status: 'ready' }}
      failureText={`${failedText}. ${messageFor(load.error)}`}
    />
  );
}
