/*
 * Colours a string by a checklist row's state: accent for `ok`, danger for `bad`, plain text
 * colour for `unknown`.
 */
import { AppText } from '@/ui/display/text';
import { useTheme } from '@/ui/theme/theme';
import type { ChecklistRow } from '../help-views';

export function Verdict({ state, children }: { state: ChecklistRow['state']; children: string }) {
  const { accentInk, danger, text } = useTheme();
  return <AppText color={{ ok: accentInk, bad: danger, unknown: text }[state]}>{children}</AppText>;
}
