import { setStringAsync } from 'expo-clipboard';
import { quietly } from '@/core/quietly';
import { ru } from '@/i18n';
import { showToast } from './toast-store';

/** Puts the text on the clipboard, and says in a toast whether it is there. */
export async function copyText(text: string, doneText: string): Promise<void> {
  if (await quietly(() => setStringAsync(text))) showToast(doneText);
  else showToast(ru.common.copyFailed, 'error');
}
