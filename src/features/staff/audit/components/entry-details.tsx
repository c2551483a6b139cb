/*
 * Lays out one audit entry: what was done, when and by whom, its status rows and, where the rights
 * allow, a button to the object. It only reports presses; the parent decides what going back or
 * opening does.
 */
import type { AuditEntry } from '@tavo/contract/schemas/staff-metrics';
import { ru } from '@/i18n';
import { PrimaryButton, TextButton } from '@/ui/controls/buttons';
import { InfoTable } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { fonts } from '@/ui/theme/tokens';
import { auditMeta, auditText } from '../audit-text';
import { currentDetails } from '../use-open-object';

const texts = ru.auditDetail;

interface EntryDetailsProps {
  /**
   * `onOpen` carries no target, because the target is worked out again when the sheet has gone.
   */
  entry: AuditEntry;
  /** The sheet is sliding away. */
  isLeaving: boolean;
  onBack: () => void;
  onOpen: () => void;
}

export function EntryDetails({ entry, isLeaving, onBack, onOpen }: EntryDetailsProps) {
  // Reads the panel's role and grants at each render without subscribing to them, so a change of
  // rights shows with the next render.
  const { rows, hint, target } = currentDetails(entry);
  return (
    <>
      <TextButton small inline tone="muted" title={texts.back} onPress={onBack} />
      <AppText style={fonts.semibold}>{auditText(entry)}</AppText>
      <AppText variant="hint">{auditMeta(entry)}</AppText>
      {rows.length > 0 ? <InfoTable rows={rows} /> : <AppText>{texts.noFields}</AppText>}
      <AppText variant="hint">{hint}</AppText>
      {target && <PrimaryButton title={target.label} disabled={isLeaving} onPress={onOpen} />}
    </>
  );
}
