/*
 * Opens a document by its URL, either handing the attempt to `quietly` without waiting, or
 * awaiting it so that a failure becomes an error toast.
 */
import { quietly } from '@/core/quietly';
import { ru } from '@/i18n';
import { openLink } from '@/platform/links/links';
import { showToast } from '@/ui/sheets/toast-store';

export const openDocument = (url: string) => void quietly(() => openLink(url));

export async function openDocumentOrTell(url: string): Promise<void> {
  try {
    await openLink(url);
  } catch {
    showToast(ru.clubCard.openFailed, 'error');
  }
}
