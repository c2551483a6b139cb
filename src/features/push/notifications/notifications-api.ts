/*
 * Wraps the three notification requests around a `request` function that is handed in. No token is
 * kept: the caller passes one with each call, so the same object serves whichever user is signed
 * in. Each call also names the answer's fields in `keys`, which must keep step with its result
 * type.
 */
import { NOTIFICATION_PATHS } from '@tavo/contract/notifications';
import type {
  NotificationFeed,
  NotificationReadResult,
  NotificationReadSnapshot,
  ReadRequest,
} from '@tavo/contract/schemas/notifications';
import type { Request } from '@/core/http/api-client';
import { withQuery } from '@/core/http/query';

/**
 * A reload asks for each opened page anew, so three opened pages cost three requests of up to 50
 * items.
 */
export const FEED_PAGE = 50;

export type NotificationsApi = ReturnType<typeof createNotificationsApi>;

export function createNotificationsApi(request: Request) {
  return {
    // A null cursor stands for the first page; later ones come from `nextCursor` of the page
    // before.
    feed: (accessToken: string, cursor: string | null) =>
      request<NotificationFeed>(withQuery(NOTIFICATION_PATHS.feed, { limit: FEED_PAGE, cursor }), {
        accessToken,
        keys: ['items', 'nextCursor', 'unread'],
      }),

    /** Only a read by snapshot has an answer. */
    markRead: (accessToken: string, body: ReadRequest) =>
      request<NotificationReadResult | null>(NOTIFICATION_PATHS.read, {
        accessToken,
        body,
        keys: ['count'],
        mayBeEmpty: true,
      }),

    readSnapshot: (accessToken: string) =>
      request<NotificationReadSnapshot>(NOTIFICATION_PATHS.readSnapshot, {
        accessToken,
        keys: ['snapshot'],
      }),
  };
}
