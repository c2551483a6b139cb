import { ru } from '@/i18n';
import { openLink } from '@/platform/links/links';
import { showToast } from '@/ui/sheets/toast-store';

// In an emergency a button that does nothing must at least say so.

export function dial(telLink: string): void {
  const number = telLink.replace('tel:', '');
  openLink(telLink).catch(() => showToast(ru.sos.dialFailed(number), 'error'));
}

export function openMap(url: string): void {
  openLink(url).catch(() => showToast(ru.sosPanel.mapFailed, 'error'));
}
