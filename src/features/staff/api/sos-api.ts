import type { SosStatus, StaffSosPage } from '@tavo/contract/schemas/sos';
import { SOS_PATHS } from '@tavo/contract/sos';
import type { Request } from '@/core/http/api-client';
import { withQuery } from '@/core/http/query';

export function createSosApi(request: Request) {
  return {
    sosList: (accessToken: string, status: SosStatus | null, cursor: string | null) =>
      request<StaffSosPage>(withQuery(SOS_PATHS.staff, { status, cursor }), {
        accessToken,
        keys: ['items', 'nextCursor'],
      }),
  };
}
