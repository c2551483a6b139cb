/*
 * Fits the notification requests to the general read feed, which keeps the state and settles
 * overlapping work. Every request goes through `authorized`, which supplies the token.
 */
import type { Notification } from '@tavo/contract/schemas/notifications';
import { ApiError } from '@/core/http/api-error';
import type { Session } from '@/core/session/create-session';
import type { NotificationsApi } from './notifications-api';
import { createReadFeed } from './read-feed';

interface Dependencies {
  api: NotificationsApi;
  authorized: Session['authorized'];
}

export function createNotifications({ api, authorized }: Dependencies) {
  return createReadFeed<Notification>({
    page: (cursor) => authorized((token) => api.feed(token, cursor)),
    // `readSnapshot` takes nothing but the token, so it can be passed as it is.
    snapshot: () => authorized(api.readSnapshot),

    async readSnapshot(snapshot) {
      const answer = await authorized((token) => api.markRead(token, { snapshot }));
      // A server that doesn't know snapshots answers without a count, and has read nothing.
      if (answer === null) throw new ApiError(409, 'unavailable');
      // Becomes the feed's new unread total, in place of its own subtraction.
      return answer.count;
    },

    // Returns no count, so the feed lowers its total by the items it marks: 9 becomes 8.
    async readItem({ id }) {
      await authorized((token) => api.markRead(token, { ids: [id] }));
    },

    unread: ({ read }) => !read,
    mark: (notification) => ({ ...notification, read: true }),
    // The id doubles as the version, so a notification never counts as changed while its read is
    // under way.
    version: ({ id }) => id,
  });
}
