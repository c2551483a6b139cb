/*
 * Binds the profile's endpoints to a given `request` function, naming for each call the path, the
 * body and the keys that go with it. The access token is passed to each call, so nothing is
 * remembered between them.
 */
import { ME_PATHS } from '@tavo/contract/me';
import type {
  CrmProfile,
  Me,
  PatchMeRequest,
  PaymentsResponse,
  RegisterRequest,
} from '@tavo/contract/schemas/me';
import type { Request } from '@/core/http/api-client';

/**
 * Shared by the three calls that answer with a whole `Me`.
 */
const ME_KEYS = ['phone', 'name', 'riderCode', 'consents'] as const;

export type ProfileApi = ReturnType<typeof createProfileApi>;

export function createProfileApi(request: Request) {
  return {
    me: (accessToken: string) => request<Me>(ME_PATHS.me, { accessToken, keys: ME_KEYS }),

    register: (accessToken: string, body: RegisterRequest) =>
      request<Me>(ME_PATHS.register, { accessToken, body, keys: ME_KEYS }),

    update: (accessToken: string, body: PatchMeRequest) =>
      request<Me>(ME_PATHS.me, { method: 'PATCH', accessToken, body, keys: ME_KEYS }),

    crmProfile: (accessToken: string) =>
      request<CrmProfile>(ME_PATHS.crmProfile, { accessToken, keys: ['found', 'name'] }),

    // Reading, changing and deleting share one path, so the method alone tells them apart.
    deleteMe: (accessToken: string) => request(ME_PATHS.me, { method: 'DELETE', accessToken }),

    payments: (accessToken: string) =>
      request<PaymentsResponse>(ME_PATHS.payments, { accessToken, keys: ['items'] }),
  };
}
