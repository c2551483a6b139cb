/*
 * Builds the one staff feed store, which the feed screen and the header bell share, by giving
 * createReadFeed the staff calls and the rules for a staff item. It is reset when the session
 * changes, so one account's items do not stay for the next.
 */
import type { StaffFeedItem } from '@tavo/contract/schemas/staff-feed';
import { useStore } from 'zustand';
import { ApiError } from '@/core/http/api-error';
import { resetOnSessionChange } from '@/core/session/on-session-change';
import { createReadFeed, type ReadFeedState } from '@/features/push/notifications/read-feed';
import { fetchFeedPage, fetchFeedSnapshot, readFeed } from './feed-calls';

export const staffFeed = createReadFeed<StaffFeedItem>({
  page: fetchFeedPage,
  snapshot: fetchFeedSnapshot,
  readSnapshot: async (snapshot) => (await readFeed({ snapshot })).count,

  async readItem({ id, revision }) {
    // The request names an item by id and revision together, so without a revision it fails here
    // and nothing is sent.
    if (revision === undefined) throw new ApiError(409, 'unavailable');
    return (await readFeed({ items: [{ id, revision }] })).count;
  },

  unread: ({ unread }) => unread,
  mark: (item) => ({ ...item, unread: false }),
  version: ({ revision }) => revision ?? '',
});

resetOnSessionChange(staffFeed.reset);

export function useStaffFeed<T>(selector: (state: ReadFeedState<StaffFeedItem>) => T): T {
  return useStore(staffFeed.store, selector);
}
