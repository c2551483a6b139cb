import type {
  MyWaitlist,
  WaitlistClientsPage,
  WaitlistItem,
  WaitlistModelId,
  WaitlistOverview,
} from '@tavo/contract/schemas/waitlist';
import { WAITLIST_PATHS } from '@tavo/contract/waitlist';
import type { Request } from '@/core/http/api-client';

export type WaitlistApi = ReturnType<typeof createWaitlistApi>;

export function createWaitlistApi(request: Request) {
  return {
    mine: (accessToken: string) => request<MyWaitlist>(WAITLIST_PATHS.mine, { accessToken }),

    subscribe: (accessToken: string, line: WaitlistModelId) =>
      request<WaitlistItem>(WAITLIST_PATHS.mine, {
        accessToken,
        body: { modelId: line, acknowledged: true },
      }),

    cancel: (accessToken: string, line: WaitlistModelId) =>
      request<unknown>(WAITLIST_PATHS.model(line), { method: 'DELETE', accessToken }),

    overview: (accessToken: string) =>
      request<WaitlistOverview>(WAITLIST_PATHS.staff, { accessToken }),

    clients(accessToken: string, line: WaitlistModelId, cursor: string | null) {
      const query = cursor === null ? '' : `?cursor=${encodeURIComponent(cursor)}`;
      return request<WaitlistClientsPage>(WAITLIST_PATHS.clients(line) + query, { accessToken });
    },
  };
}
