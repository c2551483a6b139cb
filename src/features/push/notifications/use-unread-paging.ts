import { useEffect } from 'react';
import type { ReadFeedState } from './read-feed';

/** While `isPending` (see `unreadPagePending`), fetches page after page. A failure stops it. */
export function useUnreadPaging(
  { status, loadingMore, error, nextCursor, items }: ReadFeedState<unknown>,
  isPending: boolean,
  loadMore: () => Promise<void>,
) {
  const isDue = isPending && status === 'ready' && !loadingMore && error === null;
  // A page is refused during a reload, so the reload's new items ask again.
  useEffect(() => {
    if (isDue) void loadMore();
  }, [isDue, nextCursor, items, loadMore]);
}
