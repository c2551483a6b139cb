import { messageFor } from '@/core/messages';
import { showToast } from './toast-store';

/** The `onFailure` of an action whose screen has no line for it. */
export function toastFailure(error: unknown): void {
  showToast(messageFor(error), 'error');
}
