import { useAction } from '@/core/use-action';
import { useLoad } from '@/core/use-load';
import { fetchAudit } from '../summary/summary-calls';

/** The journal as it stood when the block appeared, and the older pages asked for since. */
export function useJournal() {
  const load = useLoad(() => fetchAudit(null), 'audit');
  const paging = useAction();
  const cursor = load.data?.nextCursor ?? null;

  async function loadMore() {
    const { items, nextCursor } = await fetchAudit(cursor);
    load.updateData((held) => held && { items: [...held.items, ...items], nextCursor });
  }

  return {
    load,
    entries: load.data?.items ?? [],
    paging,
    more: cursor === null ? null : () => void paging.run(loadMore),
  };
}
