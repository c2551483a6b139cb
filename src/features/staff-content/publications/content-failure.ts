/*
 * Words a failed content call for the user. The specific cases are tried first, then the first
 * refused field, and messageFor takes whatever is left.
 */
import { ApiError } from '@/core/http/api-error';
import { messageFor } from '@/core/messages';
import { PhotoProblem, photoProblemText } from '@/core/photos/photo-problem';
import { ru } from '@/i18n';
import { showToast } from '@/ui/sheets/toast-store';

const texts = ru.contentPanel;

const isRemovedAlready = (error: unknown) =>
  error instanceof ApiError && ['content_removed', 'already_removed'].includes(error.code);

export function contentFailureText(error: unknown): string {
  if (error instanceof PhotoProblem) return photoProblemText(error.kind);
  if (!(error instanceof ApiError)) return messageFor(error);
  if (isRemovedAlready(error)) return texts.removedAlready;
  if (error.code === 'invalid_image') return texts.badPhoto;
  // 413 is HTTP's status for a body that is too large.
  if (error.status === 413) return texts.bigPhoto;
  // Only the first refused field is named, by its server path such as promo.priceOld; with no
  // fields the general message is used.
  const [first] = error.fields;
  return first ? texts.badField(first.field) : messageFor(error);
}

export const toastContentFailure = (error: unknown) =>
  showToast(contentFailureText(error), 'error');
