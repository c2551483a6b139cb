import type { PageQuery } from '@tavo/contract/schemas/common';
import { fieldRefusal } from './refusal';

const DEFAULT_LIMIT = 50;

/** A part of a list, newest first; the cursor is the id of the item that the page before ended on. */
export function pageOf<Item extends { id: string }>(
  items: readonly Item[],
  { limit, cursor }: PageQuery,
): { items: Item[]; nextCursor: string | null } {
  const start = cursor ? items.findIndex(({ id }) => id === cursor) + 1 : 0;
  const end = start + Number(limit ?? DEFAULT_LIMIT);
  const part = items.slice(start, end);
  return { items: part, nextCursor: end < items.length ? (part.at(-1)?.id ?? null) : null };
}

interface Place {
  at: number;
  id: string;
}

const newestFirst = (a: Place, b: Place) =>
  b.at - a.at || Number(a.id < b.id) - Number(a.id > b.id);

/**
 * A part of a list in any order, newest first. The cursor `<ms>_<id>` is compared, not looked up:
 * it may name an item that is gone, or one that the app made up.
 */
export function pageByTime<Item extends { id: string }>(
  items: readonly Item[],
  timeOf: (item: Item) => number,
  { limit, cursor }: PageQuery,
  separator: '_' | ':' = '_',
): { items: Item[]; nextCursor: string | null } {
  const after = cursor === undefined ? null : placeOf(cursor, separator);
  const rest = items
    .map((item) => ({ item, at: timeOf(item), id: item.id }))
    .filter((place) => !after || newestFirst(after, place) < 0)
    .sort(newestFirst);
  const part = rest.slice(0, Number(limit ?? DEFAULT_LIMIT));
  const last = part.length < rest.length ? part.at(-1) : undefined;
  return {
    items: part.map(({ item }) => item),
    nextCursor: last ? `${last.at}${separator}${last.id}` : null,
  };
}

function placeOf(cursor: string, separator: string): Place {
  const [, at, id] = new RegExp(`^(\\d+)${separator}(.+)$`).exec(cursor) ?? [];
  if (!at || !id) throw fieldRefusal('cursor', 'invalid');
  return { at: Number(at), id };
}
