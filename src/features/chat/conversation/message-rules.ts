import { CHAT_EDIT_WINDOW_MS, CHAT_TEXT_MAX } from '@tavo/contract/chat';
import { ApiError, DEFAULT_WAIT_SEC } from '@/core/http/api-error';
import { messageFor } from '@/core/messages';
import { PhotoProblem, photoProblemText } from '@/core/photos/photo-problem';
import { ru } from '@/i18n';

const texts = ru.staffBatchChat;

/** All that a conversation needs to know of a message. */
export interface Dated {
  id: string;
  createdAt: number;
}

/** In the server's order. Of a message in both lists, the second list's copy stays. */
export function mergeNewestFirst<Message extends Dated>(
  first: readonly Message[],
  second: readonly Message[],
): Message[] {
  const byId = new Map([...first, ...second].map((message) => [message.id, message]));
  return [...byId.values()].sort((a, b) => b.createdAt - a.createdAt || (a.id < b.id ? 1 : -1));
}

export function draftProblem(text: string): 'empty' | 'tooLong' | null {
  const { length } = text.trim();
  if (length === 0) return 'empty';
  return length > CHAT_TEXT_MAX ? 'tooLong' : null;
}

export const draftHint = (text: string): string | null =>
  draftProblem(text) === 'tooLong' ? texts.tooLong(CHAT_TEXT_MAX) : null;

/** The server says whose message may be changed; its word may be hours old. */
export function editable(message: { canEdit?: boolean; createdAt?: number }, now: number): boolean {
  const { canEdit, createdAt } = message;
  return canEdit === true && createdAt !== undefined && now < createdAt + CHAT_EDIT_WINDOW_MS;
}

export function sendFailureText(error: unknown): string {
  if (!(error instanceof ApiError)) return texts.sendFailed;
  if (error.code === 'rate_limited') {
    return texts.tooOften(Math.max(1, Math.ceil((error.retryAfterSec ?? DEFAULT_WAIT_SEC) / 60)));
  }
  return error.status === 0 ? messageFor(error) : texts.sendFailed;
}

export function photoFailureText(error: unknown): string {
  if (error instanceof PhotoProblem) return photoProblemText(error.kind);
  const isUnavailable = error instanceof ApiError && error.status === 503;
  return isUnavailable ? ru.chatView.photosUnavailable : ru.chatView.sendPhotoFailed;
}
