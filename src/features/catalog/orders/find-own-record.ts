import { isUuid } from '@/core/records';

export type FetchPage<Item> = (
  cursor?: string,
) => Promise<{ items: readonly Item[]; nextCursor: string | null }>;

/** A recent record costs one request. */
export const SEARCH_PAGE_SIZE = 50;

/**
 * Looks for a record in the rider's own list, page by page, for as long as `isActive` says that
 * somebody waits. Null: it is not the rider's, or gone.
 */
export async function findOwnRecord<Item extends { id: string }>(
  id: string,
  fetchPage: FetchPage<Item>,
  isActive: () => boolean,
): Promise<Item | null> {
  if (!isUuid(id)) return null;
  const seen = new Set<string>();
  let cursor: string | undefined;
  while (isActive()) {
    const { items, nextCursor } = await fetchPage(cursor);
    if (!isActive()) break;
    const found = items.find((item) => item.id === id);
    if (found) return found;
    if (nextCursor === null || seen.has(nextCursor)) break;
    seen.add(nextCursor);
    cursor = nextCursor;
  }
  return null;
}
