import type { PageQuery } from '@tavo/contract/schemas/common';

/** A part of a list, newest first; the cursor is the id of the item that the page before ended on. */
export function pageOf<Item extends { id: string }>(
  items: readonly Item[],
  { limit, cursor }: PageQuery,
): { items: Item[]; nextCursor: string | null } {
  const start = cursor ? items.findIndex(({ id }) => id === cursor) + 1 : 0;
  const end = start + Number(limit ?? 50);
  const part = items.slice(start, end);
  return { items: part, nextCursor: end < items.length ? (part.at(-1)?.id ?? null) : null };
}
