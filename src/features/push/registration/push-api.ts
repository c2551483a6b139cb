/*
 * Turns the server's push endpoints into typed calls over the `request` it is given. It keeps no
 * state: the caller hands over an access token each time, and a signal where the call can be
 * cancelled.
 */
import { PUSH_PATHS, riderPushStatusPath } from '@tavo/contract/push';
import type {
  PushChannelResponse,
  PushChatDismissalRequest,
  PushChatDismissals,
  PushTestResponse,
  PushTokenRequest,
  RiderPushStatus,
} from '@tavo/contract/schemas/push';
import type { Request } from '@/core/http/api-client';
import { withQuery } from '@/core/http/query';

export type PushApi = ReturnType<typeof createPushApi>;

export function createPushApi(request: Request) {
  return {
    channel: (accessToken: string, signal: AbortSignal) =>
      request<PushChannelResponse>(PUSH_PATHS.channel, { accessToken, signal, keys: ['fcm'] }),

    /** Also asks whether the server can leave chat notices to the phone. */
    chatChannel: (accessToken: string, signal: AbortSignal) =>
      request<PushChannelResponse>(withQuery(PUSH_PATHS.channel, { chat: 1 }), {
        accessToken,
        signal,
        keys: ['fcm'],
      }),

    // Shares its path with `removeToken`; only the method and the body tell the two apart.
    addToken: (accessToken: string, body: PushTokenRequest, signal: AbortSignal) =>
      request(PUSH_PATHS.token, { accessToken, body, signal }),

    // The token travels in the body, not in the path. The signal may be left out, for a removal
    // that is not tied to a run that can be cancelled.
    removeToken: (accessToken: string, token: string, signal?: AbortSignal) =>
      request(PUSH_PATHS.token, { method: 'DELETE', accessToken, body: { token }, signal }),

    ack: (accessToken: string, id: string) =>
      request(PUSH_PATHS.ack, { accessToken, body: { id } }),

    // Has no body and names POST itself, while the calls that add a token or acknowledge a push
    // leave the method to `request`.
    test: (accessToken: string) =>
      request<PushTestResponse>(PUSH_PATHS.test, {
        method: 'POST',
        accessToken,
        keys: ['ids', 'devices'],
      }),

    chatDismissals: (accessToken: string, body: PushChatDismissalRequest) =>
      request<PushChatDismissals>(PUSH_PATHS.chatDismissals, { accessToken, body, keys: ['ids'] }),

    // Here the token is that of the person asking, while `riderId`, which goes into the path, says
    // whose status is wanted.
    riderStatus: (accessToken: string, riderId: string) =>
      request<RiderPushStatus>(riderPushStatusPath(riderId), {
        accessToken,
        keys: ['devices', 'deviceSince', 'consentOk', 'sent', 'lastTestAt'],
      }),
  };
}
