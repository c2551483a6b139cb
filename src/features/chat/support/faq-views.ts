import type { FaqItem, FaqUpsertRequest } from '@tavo/contract/schemas/support';
import { FAQ_ANSWER_MAX, FAQ_QUESTION_MAX } from '@tavo/contract/support';
import { ApiError, isGone } from '@/core/http/api-error';
import { messageFor } from '@/core/messages';
import { ru } from '@/i18n';

const texts = ru.support226;

const fits = (text: string, max: number) => text.trim() !== '' && text.trim().length <= max;

/** A question as it reads with what was typed over it; none for a new one. */
export function faqTexts(item: FaqItem | null, typed: Partial<FaqUpsertRequest>): FaqUpsertRequest {
  const { question = '', answer = '' } = { ...item, ...typed };
  return { question, answer };
}

export const faqDraftProblem = ({ question, answer }: FaqUpsertRequest): string | null =>
  fits(question, FAQ_QUESTION_MAX) && fits(answer, FAQ_ANSWER_MAX) ? null : texts.faqNeedBoth;

/** All ids in their new order; a move beyond an end changes nothing. */
export function faqMove(items: readonly Pick<FaqItem, 'id'>[], index: number, delta: number) {
  const ids = items.map(({ id }) => id);
  if (items[index] && items[index + delta]) ids.splice(index + delta, 0, ...ids.splice(index, 1));
  return ids;
}

/** The list on the server is not the one on screen. */
export const isConflict = (error: unknown): boolean =>
  isGone(error) || (error instanceof ApiError && error.status === 409);

export function faqFailureText(error: unknown): string {
  if (!(error instanceof ApiError)) return texts.faqFailedSave;
  if (error.status === 0 || isGone(error)) return messageFor(error);
  if (isConflict(error)) return error.code === 'too_many' ? texts.faqTooMany : texts.faqStale;
  if (error.status === 403) return texts.forbidden;
  return texts.faqFailedSave;
}
