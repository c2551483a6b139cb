/*
 * Builds the staff's SOS calls around the `request` it is given, so the transport is chosen by the
 * caller. Reading one call and changing its status both resolve to a `StaffSos` and name the same
 * keys.
 */
import type { SosStatus, StaffSos, StaffSosPage } from '@tavo/contract/schemas/sos';
import { SOS_PATHS } from '@tavo/contract/sos';
import type { Request } from '@/core/http/api-client';
import { withQuery } from '@/core/http/query';

const CALL_KEYS = ['id', 'status', 'createdAt'] as const;

export function createSosApi(request: Request) {
  return {
    // A null `status` or `cursor` is still handed to `withQuery`, so leaving it out of the address
    // is not decided here.
    sosList: (accessToken: string, status: SosStatus | null, cursor: string | null) =>
      request<StaffSosPage>(withQuery(SOS_PATHS.staff, { status, cursor }), {
        accessToken,
        keys: ['items', 'nextCursor'],
      }),

    sosOne: (accessToken: string, sosId: string) =>
      request<StaffSos>(SOS_PATHS.staffOne(sosId), { accessToken, keys: CALL_KEYS }),

    sosStatus: (accessToken: string, sosId: string, status: SosStatus) =>
      request<StaffSos>(SOS_PATHS.status(sosId), {
        accessToken,
        body: { status },
        keys: CALL_KEYS,
      }),
  };
}
