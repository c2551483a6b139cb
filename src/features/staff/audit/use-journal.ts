import { useAction } from '@/core/use-action';
import { useLoad } from '@/core/use-load';
import { fetchAudit } from '../summary/summary-calls';

type Page = Awaited<ReturnType<typeof fetchAudit>>;

/** The older pages that were asked for stay beneath what is new. */
function withNewest(held: Page | null, fresh: Page): Page {
  const known = new Set(held?.items.map(({ id }) => id));
  const added = fresh.items.filter(({ id }) => !known.has(id));
  // More than a page came meanwhile: what lies between would be missing.
  if (!held || added.length === fresh.items.length) return fresh;
  return { ...held, items: [...added, ...held.items] };
}

/** The journal's newest page, and the older ones asked for since. */
export function useJournal() {
  const load = useLoad(() => fetchAudit(null), 'audit', withNewest);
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
