/*
 * Checks the page-by-page search for a record against a fake server whose pages are keyed by
 * cursor. The count of `fetchPage` calls shows where each search stopped.
 */
import { expect, it, vi } from 'vitest';
import { findOwnRecord } from './find-own-record';

const ID = '0A1B2C3D-0000-4000-8000-00000000000F';
const always = () => true;

/** Pages by their cursor: the ids on it, and the next cursor. */
const pages = (list: Record<string, [string[], string | null]>) =>
  vi.fn((cursor: string = 'first') => {
    // A cursor that isn't in the list gives an empty last page. The first request has no cursor
    // and reads `first`.
    const [ids, nextCursor] = list[cursor] ?? [[], null];
    return Promise.resolve({ items: ids.map((id) => ({ id })), nextCursor });
  });

it('stops at the page that holds the record', async () => {
  const fetchPage = pages({ first: [['x'], 'b'], b: [[ID], 'c'] });
  expect(await findOwnRecord(ID, fetchPage, always)).toEqual({ id: ID });
  expect(fetchPage).toHaveBeenCalledTimes(2);
});

it('asks nothing for what is no id', async () => {
  const fetchPage = pages({});
  // Without its first group the id is no UUID, so the search ends before any request.
  expect(await findOwnRecord(ID.slice(9), fetchPage, always)).toBeNull();
  expect(fetchPage).not.toHaveBeenCalled();
});

it('ends when the server repeats a cursor', async () => {
  // The cursors run b, c, b: the second b has been seen, so the third page is the last. Without
  // that check the loop would go on for ever.
  const fetchPage = pages({ first: [[], 'b'], b: [[], 'c'], c: [[], 'b'] });
  expect(await findOwnRecord(ID, fetchPage, always)).toBeNull();
  expect(fetchPage).toHaveBeenCalledTimes(3);
});

it('drops the page that comes when nobody waits any more', async () => {
  const fetchPage = pages({ first: [[ID], 'b'] });
  // Active before the first request and inactive after it, so even a page that holds the record is
  // dropped.
  expect(await findOwnRecord(ID, fetchPage, () => fetchPage.mock.calls.length === 0)).toBeNull();
  expect(fetchPage).toHaveBeenCalledTimes(1);
});
