/*
 * Describes the requests of the park chat from both ends: a rider's own conversation, and the
 * staff's threads, each addressed by a rider's id. Every method takes the access token first and
 * passes it to the `request` that was handed in. Pages of messages go through `pagePath`, so both
 * ends share one page size.
 */
import { CHAT_PATHS } from '@tavo/contract/chat';
import type {
  ChatUnread,
  RiderChatMessage,
  RiderChatPage,
  StaffChatMessage,
  StaffChatPage,
  StaffChatThreadPage,
  StaffChatUnread,
} from '@tavo/contract/schemas/chat';
import type { Request } from '@/core/http/api-client';
import { withQuery } from '@/core/http/query';
import { MESSAGE_KEYS, pagePath } from '../conversation/message-api';

/**
 * The thread list is asked for with this limit and without a cursor, unlike the messages.
 */
const THREADS_PAGE = 100;

export function createChatApi(request: Request) {
  return {
    mine: (accessToken: string, cursor: string | null) =>
      request<RiderChatPage>(pagePath(CHAT_PATHS.mine, cursor), {
        accessToken,
        keys: ['items', 'nextCursor'],
      }),

    // Uses the same path as reading the chat; here the body holds the new text.
    sendMine: (accessToken: string, text: string) =>
      request<RiderChatMessage>(CHAT_PATHS.mine, {
        accessToken,
        body: { text },
        keys: MESSAGE_KEYS,
      }),

    mineUnread: (accessToken: string) =>
      request<ChatUnread>(CHAT_PATHS.mineUnread, { accessToken, keys: ['unread'] }),

    // There is no body, so the method is named; the calls that send a text leave it to `request`.
    readMine: (accessToken: string) =>
      request(CHAT_PATHS.mineRead, { method: 'POST', accessToken }),

    threads: (accessToken: string) =>
      request<StaffChatThreadPage>(withQuery(CHAT_PATHS.threads, { limit: THREADS_PAGE }), {
        accessToken,
        keys: ['items'],
      }),

    staffUnread: (accessToken: string) =>
      request<StaffChatUnread>(CHAT_PATHS.staffUnread, { accessToken, keys: ['unread'] }),

    // Besides the messages, a staff page must name the rider, whom the rider's own page leaves
    // out.
    thread: (accessToken: string, riderId: string, cursor: string | null) =>
      request<StaffChatPage>(pagePath(CHAT_PATHS.thread(riderId), cursor), {
        accessToken,
        keys: ['rider', 'items', 'nextCursor'],
      }),

    sendThread: (accessToken: string, riderId: string, text: string) =>
      request<StaffChatMessage>(CHAT_PATHS.thread(riderId), {
        accessToken,
        body: { text },
        keys: MESSAGE_KEYS,
      }),

    readThread: (accessToken: string, riderId: string) =>
      request(CHAT_PATHS.threadRead(riderId), { method: 'POST', accessToken }),
  };
}
