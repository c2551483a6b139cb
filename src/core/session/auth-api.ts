import { AUTH_PATHS } from '@tavo/contract/auth';
import type {
  CallInCheckResponse,
  CallInStarted,
  CodeChannel,
  CodeSent,
  SessionInfo,
  TokenPair,
  VerifyResponse,
} from '@tavo/contract/schemas/auth';
import type { Request } from '../http/api-client';

export type AuthApi = ReturnType<typeof createAuthApi>;

export function createAuthApi(request: Request) {
  return {
    requestCode: (phone: string, channel?: CodeChannel) =>
      request<CodeSent>(AUTH_PATHS.code, { body: { phone, channel } }),

    verify: (phone: string, code: string) =>
      request<VerifyResponse>(AUTH_PATHS.verify, { body: { phone, code } }),

    callIn: (phone: string) => request<CallInStarted>(AUTH_PATHS.callIn, { body: { phone } }),

    callInCheck: (checkId: string) =>
      request<CallInCheckResponse>(AUTH_PATHS.callInCheck, { body: { checkId } }),

    password: (ticket: string, password: string) =>
      request<TokenPair>(AUTH_PATHS.password, { body: { ticket, password } }),

    refresh: (refreshToken: string) =>
      request<TokenPair>(AUTH_PATHS.refresh, { body: { refreshToken } }),

    logout: (refreshToken: string) =>
      request<unknown>(AUTH_PATHS.logout, { body: { refreshToken } }),

    session: (accessToken: string) => request<SessionInfo>(AUTH_PATHS.session, { accessToken }),
  };
}
