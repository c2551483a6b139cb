/*
 * Ties the shared chat requests and the photo functions to the app's session, HTTP clients and
 * device files. Text edits and receipts run inside `session.authorized`, which supplies the token,
 * so callers pass only the chat's base path and the content.
 */
import type { ChatReceiptRequest } from '@tavo/contract/schemas/chat';
import { privateRequest } from '@/core/http/private-request';
import { request } from '@/core/http/request';
import { pickChatPhoto } from '@/core/photos/photos';
import { session } from '@/core/session/session';
import { photoFiles } from '@/platform/photos/photo-files';
import { createChatPhotos } from './chat-photos';
import { createMessageApi } from './message-api';

const api = createMessageApi(request);

export const editChatText = (chatBase: string, id: string, text: string) =>
  session.authorized((token) => api.edit(token, chatBase, id, text));

export const acknowledgeChat = (
  chatBase: string,
  messageIds: string[],
  state: ChatReceiptRequest['state'],
) => session.authorized((token) => api.acknowledge(token, chatBase, { messageIds, state }));

/**
 * Made once, at import. `Date.now` is passed as a function, so the time is read when it is needed.
 */
export const { sendChatPhoto, loadChatPhoto, saveChatPhoto } = createChatPhotos({
  session,
  privateRequest,
  pickChatPhoto,
  files: photoFiles,
  now: Date.now,
});
