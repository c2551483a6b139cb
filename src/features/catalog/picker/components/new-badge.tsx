/*
 * Puts the label for new models into an accent badge.
 */
import { ru } from '@/i18n';
import { StatusBadge } from '@/ui/display/labels';

export function NewBadge() {
  return <StatusBadge tone="accent">{ru.u9.newBadge}</StatusBadge>;
}
