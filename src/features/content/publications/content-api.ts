/*
 * Builds the requests for the park's look and content on top of the `request` passed in. The look
 * goes out without an access token, so it can load before sign-in; the others take the token as
 * their first argument, which lets the store hand them to `authorized`.
 */
import { CONTENT_PATHS } from '@tavo/contract/content';
import { LOOK_PATHS } from '@tavo/contract/look';
import type { PublicContentList } from '@tavo/contract/schemas/content';
import type { PublicLook } from '@tavo/contract/schemas/look';
import type { Request } from '@/core/http/api-client';
import { withQuery } from '@/core/http/query';

export type ContentApi = ReturnType<typeof createContentApi>;

export function createContentApi(request: Request) {
  return {
    look: () => request<PublicLook>(LOOK_PATHS.public, { keys: ['social', 'stories'] }),

    live: (accessToken: string) =>
      request<PublicContentList>(withQuery(CONTENT_PATHS.live, { announcements: 1 }), {
        accessToken,
        keys: { each: ['id', 'kind', 'title'] },
      }),

    // The id travels in the path, and the body stays empty.
    view: (accessToken: string, id: string) =>
      request(CONTENT_PATHS.view(id), { accessToken, body: {} }),

    cta: (accessToken: string, id: string) =>
      request(CONTENT_PATHS.cta(id), { accessToken, body: {} }),
  };
}
