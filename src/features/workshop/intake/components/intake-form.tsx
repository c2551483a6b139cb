/*
 * Holds one inspection as a local draft, lets the rider, comment and points be edited, and sends
 * it when it passes the check. A submit turns the draft into a request. Problems found at that
 * moment are stored and then narrowed on each render against the current draft, so messages vanish
 * as their causes are fixed and new ones wait for the next submit. The parent hears of success
 * through a callback, while a refusal shows a toast and leaves the draft as typed.
 */
import { INSPECTION_COMMENT_MAX } from '@tavo/contract/intake';
import type { InspectionResult, IntakeSuggestion } from '@tavo/contract/schemas/intake';
import { INSPECTION_POINTS } from '@tavo/domain/intake-points';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/use-action';
import { ru } from '@/i18n';
import { PrimaryButton, TextButton } from '@/ui/controls/buttons';
import { AppField } from '@/ui/controls/field';
import { AppText } from '@/ui/display/text';
import { showToast } from '@/ui/sheets/toast-store';
import { useTheme } from '@/ui/theme/theme';
import { submitInspection } from '../../floor/floor-calls';
import { initialDraft, setComment } from '../intake-draft';
import { intakeRequest, NO_PROBLEMS, remainingProblems } from '../intake-request';
import { crmFineHint, draftTotalText, pointErrorText } from '../intake-views';
import { PointRow } from './point-row';
import { RiderPart } from './rider-part';

interface IntakeFormProps {
  /** Read once: the draft lives as long as the form. */
  suggestion: IntakeSuggestion;
  submitTitle: string;
  onSent: (result: InspectionResult) => void;
  onCancel: () => void;
  /**
   * Without it the button for changing the bike is not drawn.
   */
  onOtherBike?: () => void;
}

const texts = ru.staffBatchWorkshop;

export function IntakeForm(props: IntakeFormProps) {
  const { suggestion, submitTitle, onSent, onCancel, onOtherBike } = props;
  const { accentInk } = useTheme();
  // The function form builds the draft on mount only. A parent that swaps the suggestion in place
  // must give the form a new key, or the old draft stays.
  const [draft, setDraft] = useState(() => initialDraft(suggestion));
  // The problems are a snapshot of the last submit, and the counter makes every attempt distinct
  // even when the same problem is found again.
  const [{ found, attempt }, setChecked] = useState({ found: NO_PROBLEMS, attempt: 0 });
  const { busy, run } = useAction();

  async function submit() {
    const request = intakeRequest(draft);
    // Stored before the early return, so that a failed check both shows its messages and scrolls.
    // A draft that passes clears what was found earlier.
    setChecked({ found: request.ok ? NO_PROBLEMS : request.problems, attempt: attempt + 1 });
    if (!request.ok) return;
    const result = await run(() => submitInspection(request.body));
    // No result means the call gave nothing to act on, so the form stays open with its draft.
    if (!result) return;
    if (result.ok) onSent(result.value);
    else showToast(result.message, 'error');
  }

  // The form is several screens long: each attempt scrolls to the first thing that is wrong.
  const firstWrong = found.riderForFine
    ? 'rider'
    : INSPECTION_POINTS.find(({ key }) => found.points[key])?.key;
  // The counter is the signal to scroll: a second failed submit turns '1' into '2' for the same
  // place. The place comes from the stored problems, not the remaining ones, so fixing the first
  // field doesn't make the form jump to the next one while the user types. With nothing wrong no
  // place matches, and all get null.
  const revealOf = (place: typeof firstWrong) => (place === firstWrong ? String(attempt) : null);
  const problems = remainingProblems(found, draft);
  // With no batteries this is an empty string, which makes the fallback text show.
  const batteries = draft.batteries.map(({ title }) => title).join(', ');
  const fineHint = crmFineHint(draft);

  return (
    <View style={styles.form}>
      <View style={styles.head}>
        <AppText variant="cardTitle" style={styles.share}>
          {draft.unitTitle}
        </AppText>
        {onOtherBike && (
          <TextButton small title={texts.intakeOtherBike} disabled={busy} onPress={onOtherBike} />
        )}
      </View>
      <RiderPart
        draft={draft}
        onChange={setDraft}
        riderForFine={problems.riderForFine}
        reveal={revealOf('rider')}
      />
      <View>
        <AppText variant="hint">{texts.intakeBatteries}</AppText>
        <AppText>{batteries || texts.intakeNoBatteries}</AppText>
      </View>
      <View>
        <AppText variant="cardTitle">{texts.intakePoints}</AppText>
        <AppField
          multiline
          value={draft.comment}
          onChangeText={(comment) => setDraft(setComment(draft, comment))}
          placeholder={ru.workshop220.commentPlaceholder}
          accessibilityLabel={ru.workshop220.commentLabel}
          maxLength={INSPECTION_COMMENT_MAX}
        />
      </View>
      {INSPECTION_POINTS.map(({ key, label }) => (
        <PointRow
          key={key}
          pointKey={key}
          label={label}
          point={draft.points[key]}
          batteries={draft.batteries}
          onChange={setDraft}
          error={pointErrorText(problems.points[key])}
          reveal={revealOf(key)}
        />
      ))}
      <View>
        <AppText variant="cardTitle" color={accentInk}>
          {draftTotalText(draft)}
        </AppText>
        {fineHint && <AppText variant="hint">{fineHint}</AppText>}
      </View>
      <View>
        <PrimaryButton title={submitTitle} busy={busy} onPress={() => void submit()} />
        <TextButton tone="muted" title={texts.intakeCancel} disabled={busy} onPress={onCancel} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: 16 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  share: { flex: 1 },
});
