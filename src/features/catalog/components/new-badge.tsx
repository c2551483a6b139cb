/*
 * Shows the fixed text for something new as an accent badge.
 */
import { ru } from '@/i18n';
import { StatusBadge } from '@/ui/labels';

export function NewBadge() {
  return <StatusBadge tone="accent">{ru.u9.newBadge}</StatusBadge>;
}
