/*
 * Builds the calls for the staff feed, its read marks and the overdue lists. A page brings
 * `unread` along with its items, and `readFeed` answers with a `count`, so a caller can refresh
 * its counter without loading the page again.
 */
import type {
  StaffFeedPage,
  StaffFeedReadRequest,
  StaffFeedReadSnapshot,
  StaffFeedUnread,
  StaffOverdueKind,
  StaffOverdueList,
} from '@tavo/contract/schemas/staff-feed';
import { STAFF_FEED_PATHS } from '@tavo/contract/staff-feed';
import type { Request } from '@/core/http/api-client';
import { withQuery } from '@/core/http/query';

export function createFeedApi(request: Request) {
  return {
    // A null cursor is left out and gives the first page; later pages pass the `nextCursor` of the
    // one before.
    feedPage: (accessToken: string, cursor: string | null) =>
      request<StaffFeedPage>(withQuery(STAFF_FEED_PATHS.feed, { cursor }), {
        accessToken,
        keys: ['items', 'nextCursor', 'unread'],
      }),

    feedSnapshot: (accessToken: string) =>
      request<StaffFeedReadSnapshot>(STAFF_FEED_PATHS.readSnapshot, {
        accessToken,
        keys: ['snapshot'],
      }),

    readFeed: (accessToken: string, body: StaffFeedReadRequest) =>
      request<StaffFeedUnread>(STAFF_FEED_PATHS.read, { accessToken, body, keys: ['count'] }),

    // The kind selects the path and isn't a query filter.
    overdue: (accessToken: string, kind: StaffOverdueKind) =>
      request<StaffOverdueList>(STAFF_FEED_PATHS.overdue(kind), { accessToken, keys: ['items'] }),
  };
}
