/*
 * Builds the requests that chats share, whatever their base path: a page's address, a text edit
 * and a receipt. The HTTP function is handed in, and the caller supplies the access token.
 */
import { CHAT_MESSAGE_PATHS } from '@tavo/contract/chat';
import type { ChatReceiptRequest } from '@tavo/contract/schemas/chat';
import type { Request } from '@/core/http/api-client';
import { withQuery } from '@/core/http/query';

const CHAT_PAGE = 30;

/** One page of a chat; the newest without a cursor. */
export const pagePath = (path: string, cursor: string | null) =>
  withQuery(path, { limit: CHAT_PAGE, cursor });

/**
 * The fields that sending a message names as `keys`, shared with the park chat's API.
 */
export const MESSAGE_KEYS = ['id', 'text', 'createdAt'] as const;

/**
 * An edit is answered with these two fields, not with the whole message.
 */
export interface MessageEdit {
  text: string;
  editedAt: number;
}

/** What every chat offers below its base path. */
export function createMessageApi(request: Request) {
  return {
    edit: (accessToken: string, chatBase: string, id: string, text: string) =>
      request<MessageEdit>(CHAT_MESSAGE_PATHS.message(chatBase, id), {
        method: 'PATCH',
        accessToken,
        body: { text },
        keys: ['text', 'editedAt'],
      }),

    acknowledge: (accessToken: string, chatBase: string, body: ChatReceiptRequest) =>
      request(CHAT_MESSAGE_PATHS.receipts(chatBase), { accessToken, body }),
  };
}
