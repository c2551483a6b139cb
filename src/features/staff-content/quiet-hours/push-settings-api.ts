/*
 * Reads and changes staff push settings through the request function it is given, so it holds no
 * token or connection of its own.
 */
import { STAFF_PUSH_SETTINGS_PATH } from '@tavo/contract/deposits';
import type { StaffPushSettings } from '@tavo/contract/schemas/deposits';
import type { Request } from '@/core/http/api-client';

export function createStaffPushSettingsApi(request: Request) {
  return {
    load: async (accessToken: string) => {
      const { items } = await request<StaffPushSettings>(STAFF_PUSH_SETTINGS_PATH, {
        accessToken,
        keys: ['items'],
      });
      return items;
    },

    // The id is encoded because it becomes a path segment: a slash in it would otherwise address
    // another path.
    set: (accessToken: string, riderId: string, quietHoursEnabled: boolean) =>
      request(`${STAFF_PUSH_SETTINGS_PATH}/${encodeURIComponent(riderId)}`, {
        accessToken,
        method: 'PATCH',
        body: { quietHoursEnabled },
      }),
  };
}
