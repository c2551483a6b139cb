/*
 * Builds the staff calls for content items: the paged list, a single item, its writes and its
 * statistics. Creating posts to the path of the list, and updating uses the path of the single
 * item with PATCH. Removing and restoring have paths of their own, so neither relies on the DELETE
 * method.
 */
import { CONTENT_PATHS } from '@tavo/contract/content';
import type {
  AdminContent,
  AdminContentPage,
  ContentBody,
  ContentState,
  ContentStats,
} from '@tavo/contract/schemas/content';
import type { Request } from '@/core/http/api-client';
import { withQuery } from '@/core/http/query';

export function createStaffContentApi(request: Request) {
  return {
    // A null state or cursor is left out of the address, so two nulls ask for the first page
    // without a filter.
    contentList: (accessToken: string, state: ContentState | null, cursor: string | null) =>
      request<AdminContentPage>(withQuery(CONTENT_PATHS.staff, { state, cursor }), {
        accessToken,
        keys: ['items'],
      }),

    contentOne: (accessToken: string, contentId: string) =>
      request<AdminContent>(CONTENT_PATHS.staffOne(contentId), {
        accessToken,
        keys: ['id', 'kind', 'title', 'text', 'state'],
      }),

    // Has the path of `contentList`; the body makes it a write.
    createContent: (accessToken: string, body: ContentBody) =>
      request(CONTENT_PATHS.staff, { accessToken, body }),

    updateContent: (accessToken: string, contentId: string, body: ContentBody) =>
      request(CONTENT_PATHS.staffOne(contentId), { accessToken, method: 'PATCH', body }),

    // The body is empty because the id in the path says it all.
    removeContent: (accessToken: string, contentId: string) =>
      request(CONTENT_PATHS.remove(contentId), { accessToken, body: {} }),

    // A null `endsAt` stays in the body as a value, unlike a null in a query, which is dropped.
    restoreContent: (accessToken: string, contentId: string, endsAt: number | null) =>
      request(CONTENT_PATHS.restore(contentId), { accessToken, body: { endsAt } }),

    contentStats: (accessToken: string, contentId: string) =>
      request<ContentStats>(CONTENT_PATHS.stats(contentId), {
        accessToken,
        keys: ['viewed', 'ctaClicks'],
      }),
  };
}
