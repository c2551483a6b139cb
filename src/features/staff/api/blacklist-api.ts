/*
 * Reads the blacklist, adds and removes phones, and sets the contact number. The list and the add
 * share one path and pass no method, so the body is what sets the add apart from the read.
 */
import { BLACKLIST_PATHS } from '@tavo/contract/blacklist';
import type { BlacklistList } from '@tavo/contract/schemas/blacklist';
import type { Request } from '@/core/http/api-client';

export function createBlacklistApi(request: Request) {
  return {
    blacklist: (accessToken: string) =>
      request<BlacklistList>(BLACKLIST_PATHS.list, { accessToken, keys: ['items', 'contact'] }),

    // A reason of spaces only is left out of the body, while " debt " is sent as "debt". The phone
    // goes out as given.
    blacklistAdd: (accessToken: string, phone: string, reason: string) =>
      request(BLACKLIST_PATHS.list, {
        accessToken,
        body: { phone, ...(reason.trim() && { reason: reason.trim() }) },
      }),

    // The phone travels in the body, so it doesn't appear in the address.
    blacklistRemove: (accessToken: string, phone: string) =>
      request(BLACKLIST_PATHS.remove, { accessToken, body: { phone } }),

    /** An empty text clears the number. */
    blacklistContact: (accessToken: string, phone: string) =>
      request(BLACKLIST_PATHS.contact, { accessToken, body: { phone } }),
  };
}
