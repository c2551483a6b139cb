/*
 * The HTTP calls of the support desk, built around a request function that is passed in. They
 * cover the author's own thread, the agent's threads and away status, and the FAQ with its
 * editing. Each call takes the access token as its first argument, so a caller can wrap them all
 * in the same way; nothing is stored between calls.
 */
import type {
  FaqList,
  FaqUpsertRequest,
  SupportAgentThreadPage,
  SupportMe,
  SupportMessage,
  SupportStatusView,
  SupportThreadList,
  SupportThreadPage,
} from '@tavo/contract/schemas/support';
import { SUPPORT_PATHS } from '@tavo/contract/support';
import type { Request } from '@/core/http/api-client';
import { withQuery } from '@/core/http/query';
import { MESSAGE_KEYS, pagePath } from '../conversation/message-api';

/**
 * Sent as the limit of the thread list. That call takes no cursor, so it asks for one page and has
 * no way to ask for the next.
 */
const SUPPORT_THREADS_PAGE = 100;
/**
 * Shared by me and setAway, whose replies both carry the desk's status. A field added here affects
 * both.
 */
const STATUS_KEYS = ['online', 'away', 'nextOnlineAt'] as const;

export type SupportApi = ReturnType<typeof createSupportApi>;

export function createSupportApi(request: Request) {
  // One writer for both directions: the author's message and the agent's reply differ in path
  // alone and return the same kind of message.
  const write = (path: string, accessToken: string, text: string) =>
    request<SupportMessage>(path, { accessToken, body: { text }, keys: MESSAGE_KEYS });

  return {
    me: (accessToken: string) =>
      request<SupportMe>(SUPPORT_PATHS.me, {
        accessToken,
        keys: [...STATUS_KEYS, 'agent', 'unread', 'agentUnread'],
      }),

    // The cursor goes into the path through pagePath; null stands for no cursor, and nextCursor in
    // the reply is there for the following call.
    thread: (accessToken: string, cursor: string | null) =>
      request<SupportThreadPage>(pagePath(SUPPORT_PATHS.thread, cursor), {
        accessToken,
        keys: ['items', 'nextCursor'],
      }),

    send: (accessToken: string, text: string) => write(SUPPORT_PATHS.messages, accessToken, text),

    // Has no body, so the method is spelled out.
    read: (accessToken: string) => request(SUPPORT_PATHS.read, { method: 'POST', accessToken }),

    threads: (accessToken: string) =>
      request<SupportThreadList>(
        withQuery(SUPPORT_PATHS.threads, { limit: SUPPORT_THREADS_PAGE }),
        {
          accessToken,
          keys: ['items'],
        },
      ),

    // Unlike the author's own thread, the page also names the author, which the agent's screen
    // needs for its header.
    agentThread: (accessToken: string, id: string, cursor: string | null) =>
      request<SupportAgentThreadPage>(pagePath(SUPPORT_PATHS.agentThread(id), cursor), {
        accessToken,
        keys: ['author', 'items', 'nextCursor'],
      }),

    // Goes to the same path that agentThread reads; the body with the text is what sets the two
    // apart.
    agentReply: (accessToken: string, id: string, text: string) =>
      write(SUPPORT_PATHS.agentThread(id), accessToken, text),

    agentRead: (accessToken: string, id: string) =>
      request(SUPPORT_PATHS.agentThreadRead(id), { method: 'POST', accessToken }),

    // Sends the wanted state and not a toggle, so repeating the call gives the same result.
    setAway: (accessToken: string, away: boolean) =>
      request<SupportStatusView>(SUPPORT_PATHS.away, {
        method: 'PUT',
        accessToken,
        body: { away },
        keys: STATUS_KEYS,
      }),

    faq: (accessToken: string) =>
      request<FaqList>(SUPPORT_PATHS.faq, { accessToken, keys: ['items'] }),

    faqCreate: (accessToken: string, body: FaqUpsertRequest) =>
      request(SUPPORT_PATHS.faq, { accessToken, body }),

    // The body type requires both question and answer, so a caller with one changed text must
    // supply the other as well.
    faqUpdate: (accessToken: string, id: string, body: FaqUpsertRequest) =>
      request(SUPPORT_PATHS.faqItem(id), { method: 'PUT', accessToken, body }),

    faqDelete: (accessToken: string, id: string) =>
      request(SUPPORT_PATHS.faqItem(id), { method: 'DELETE', accessToken }),

    // Takes the ids of the whole list in their new order, not the one move that was made.
    faqOrder: (accessToken: string, ids: readonly string[]) =>
      request(SUPPORT_PATHS.faqOrder, { method: 'PUT', accessToken, body: { ids } }),
  };
}
