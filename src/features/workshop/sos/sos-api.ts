/*
 * Builds a rider's two SOS requests over the `request` handed in: one sends a new call, the other
 * asks for up to five. Both use the same path and the token that the caller passes each time.
 */
import type { NewSosRequest, RiderSos, RiderSosPage } from '@tavo/contract/schemas/sos';
import { SOS_PATHS } from '@tavo/contract/sos';
import type { Request } from '@/core/http/api-client';
import { withQuery } from '@/core/http/query';

export type SosApi = ReturnType<typeof createSosApi>;

export function createSosApi(request: Request) {
  return {
    send: (accessToken: string, body: NewSosRequest) =>
      request<RiderSos>(SOS_PATHS.mine, { accessToken, body, keys: ['id', 'status'] }),

    /** The rider's latest calls. */
    mine: (accessToken: string) =>
      request<RiderSosPage>(withQuery(SOS_PATHS.mine, { limit: 5 }), {
        accessToken,
        keys: ['items'],
      }),
  };
}
