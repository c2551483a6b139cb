/*
 * Describes the requests of signing in, renewing and leaving as plain calls over the `request` it
 * is given. A code or an incoming call leads either straight to a token pair or to a password
 * step, whose ticket `password` then exchanges for the pair.
 */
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

/**
 * Shared by all four calls that can end in a token pair, so their expected keys can't drift apart.
 */
const TOKEN_PAIR = ['accessToken', 'accessExpiresAt', 'refreshToken', 'role', 'staffRole'] as const;
const PASSWORD_STEP = ['passwordStep', 'ticket'] as const;

export type AuthApi = ReturnType<typeof createAuthApi>;

export function createAuthApi(request: Request) {
  return {
    requestCode: (phone: string, channel?: CodeChannel) =>
      request<CodeSent>(AUTH_PATHS.code, {
        body: { phone, channel },
        keys: ['channel', 'expiresInSec', 'resendInSec'],
      }),

    verify: (phone: string, code: string) =>
      request<VerifyResponse>(AUTH_PATHS.verify, {
        body: { phone, code },
        keys: { oneOf: [TOKEN_PAIR, PASSWORD_STEP] },
      }),

    callIn: (phone: string) =>
      request<CallInStarted>(AUTH_PATHS.callIn, {
        body: { phone },
        keys: ['checkId', 'callTo', 'expiresInSec'],
      }),

    // A reply with `status` means there is no sign-in yet; `callInDone` tells the replies apart by
    // that key.
    callInCheck: (checkId: string) =>
      request<CallInCheckResponse>(AUTH_PATHS.callInCheck, {
        body: { checkId },
        keys: { oneOf: [['status'], TOKEN_PAIR, PASSWORD_STEP] },
      }),

    password: (ticket: string, password: string) =>
      request<TokenPair>(AUTH_PATHS.password, { body: { ticket, password }, keys: TOKEN_PAIR }),

    refresh: (refreshToken: string) =>
      request<TokenPair>(AUTH_PATHS.refresh, { body: { refreshToken }, keys: TOKEN_PAIR }),

    logout: (refreshToken: string) => request(AUTH_PATHS.logout, { body: { refreshToken } }),

    // The access token goes beside the body options, while refresh tokens travel in the body.
    session: (accessToken: string) =>
      request<SessionInfo>(AUTH_PATHS.session, { accessToken, keys: ['role', 'staffRole'] }),
  };
}
