/*
 * Turns the waitlist endpoints into typed functions over a given `request`. Each takes the access
 * token as its first argument, so that the session's `authorized` can supply it.
 */
import type {
  MyWaitlist,
  WaitlistClientsPage,
  WaitlistItem,
  WaitlistModelId,
  WaitlistOverview,
} from '@tavo/contract/schemas/waitlist';
import { WAITLIST_PATHS } from '@tavo/contract/waitlist';
import type { Request } from '@/core/http/api-client';
import { withQuery } from '@/core/http/query';

export type WaitlistApi = ReturnType<typeof createWaitlistApi>;

export function createWaitlistApi(request: Request) {
  return {
    mine: (accessToken: string) =>
      request<MyWaitlist>(WAITLIST_PATHS.mine, { accessToken, keys: ['items'] }),

    // Uses the same path as `mine` and differs by its body. `acknowledged` is fixed to true, so
    // the caller must have the rider's consent before calling.
    subscribe: (accessToken: string, line: WaitlistModelId) =>
      request<WaitlistItem>(WAITLIST_PATHS.mine, {
        accessToken,
        body: { modelId: line, acknowledged: true },
        keys: ['modelId'],
      }),

    // The answer has no type here, and the waitlist store ignores it.
    cancel: (accessToken: string, line: WaitlistModelId) =>
      request(WAITLIST_PATHS.model(line), { method: 'DELETE', accessToken }),

    overview: (accessToken: string) =>
      request<WaitlistOverview>(WAITLIST_PATHS.staff, { accessToken, keys: ['models'] }),

    // `cursor` carries on from the `nextCursor` of an earlier page; null means there is none to
    // carry on from.
    clients: (accessToken: string, line: WaitlistModelId, cursor: string | null) =>
      request<WaitlistClientsPage>(withQuery(WAITLIST_PATHS.clients(line), { cursor }), {
        accessToken,
        keys: ['items', 'nextCursor'],
      }),
  };
}
