import { ME_PATHS } from '@tavo/contract/me';
import type {
  CrmProfile,
  Me,
  PatchMeRequest,
  PaymentsResponse,
  RegisterRequest,
} from '@tavo/contract/schemas/me';
import type { Request } from '@/core/http/api-client';

export type ProfileApi = ReturnType<typeof createProfileApi>;

export function createProfileApi(request: Request) {
  return {
    me: (accessToken: string) => request<Me>(ME_PATHS.me, { accessToken }),

    register: (accessToken: string, body: RegisterRequest) =>
      request<Me>(ME_PATHS.register, { accessToken, body }),

    update: (accessToken: string, body: PatchMeRequest) =>
      request<Me>(ME_PATHS.me, { method: 'PATCH', accessToken, body }),

    crmProfile: (accessToken: string) => request<CrmProfile>(ME_PATHS.crmProfile, { accessToken }),

    deleteMe: (accessToken: string) =>
      request<unknown>(ME_PATHS.me, { method: 'DELETE', accessToken }),

    payments: (accessToken: string) =>
      request<PaymentsResponse>(ME_PATHS.payments, { accessToken }),
  };
}
