/*
 * Maps the device operations onto HTTP calls through the `request` that is passed in. It keeps
 * neither token nor cursor, so the caller supplies them each time.
 */
import { AUTH_PATHS } from '@tavo/contract/auth';
import type { DeviceMetadata, DevicePage } from '@tavo/contract/schemas/auth';
import type { Request } from '@/core/http/api-client';
import { withQuery } from '@/core/http/query';

const PAGE_SIZE = 20;

export type DevicesApi = ReturnType<typeof createDevicesApi>;

export function createDevicesApi(request: Request) {
  return {
    load: (accessToken: string, cursor: string | null) =>
      request<DevicePage>(withQuery(AUTH_PATHS.devices, { limit: PAGE_SIZE, cursor }), {
        accessToken,
        keys: ['items', 'nextCursor'],
      }),

    // Encoding keeps an id with a slash within its path segment, and turns `$` into `%24`, which
    // `replace` would otherwise read as the start of a pattern.
    revoke: (accessToken: string, id: string) =>
      request(AUTH_PATHS.device.replace(':id', encodeURIComponent(id)), {
        method: 'DELETE',
        accessToken,
      }),

    revokeOthers: (accessToken: string) =>
      request(AUTH_PATHS.deviceRevokeOthers, { accessToken, body: {} }),

    describeCurrent: (accessToken: string, body: DeviceMetadata, signal: AbortSignal) =>
      request(AUTH_PATHS.deviceCurrent, { method: 'PATCH', accessToken, body, signal }),
  };
}
