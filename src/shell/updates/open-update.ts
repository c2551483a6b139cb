/*
 * Words the button that leads to a newer version and opens its link, turning a failure into a
 * toast.
 */
import type { UpdateDecision } from '@/core/updates/update-decision';
import { ru } from '@/i18n/first';
import { openLink } from '@/platform/links/links';
import { showToast } from '@/ui/sheets/toast-store';

export type Update = Exclude<UpdateDecision, { kind: 'none' }>;

export const openTitle = ({ target }: Update) =>
  target === 'rustore' ? ru.update225.openRuStore : ru.update225.openSite;

export async function openUpdate({ url }: Update) {
  try {
    // Awaited here, or a rejected promise would slip past the catch.
    await openLink(url);
  } catch {
    showToast(ru.update225.openFailed, 'error');
  }
}
