/*
 * Shows whom the inspection is for and lets the technician drop that client or bring him back. All
 * it shows is derived from the draft, and a choice returns a whole new draft to the parent.
 */
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { ErrorLine } from '@/ui/display/error-line';
import { AppText } from '@/ui/display/text';
import { KeepInView } from '@/ui/screens/keep-in-view';
import { useTheme } from '@/ui/theme/theme';
import { type IntakeDraft, setNoRider } from '../intake-draft';
import { ownerChoice, ownerLine, riderHint } from '../intake-views';

interface RiderPartProps {
  draft: IntakeDraft;
  onChange: (draft: IntakeDraft) => void;
  /**
   * True while a submit has found a charge with nobody to pay it and the draft still has that
   * problem. It colours the hint and adds the error line.
   */
  riderForFine: boolean;
  /** Each new value scrolls the part into view. */
  reveal: string | null;
}

export function RiderPart({ draft, onChange, riderForFine, reveal }: RiderPartProps) {
  const { danger } = useTheme();
  // The line and the hint exclude each other: a rider with the app gives a line, any other owner
  // gives a hint.
  const [line, hint, choice] = [ownerLine(draft), riderHint(draft), ownerChoice(draft)];
  // Passing false restores the client of the rent, not a blank owner.
  const choose = (noRider: boolean) => onChange(setNoRider(draft, noRider));
  return (
    <KeepInView message={reveal}>
      <AppText variant="hint">{ru.staffBatchWorkshop.intakeRider}</AppText>
      {line && <AppText>{line}</AppText>}
      {hint && <AppText color={riderForFine ? danger : undefined}>{hint}</AppText>}
      {riderForFine && <ErrorLine text={ru.staffBatchWorkshop.errRiderForFine} />}
      {choice === 'fixed' && (
        <>
          <AppText variant="hint">{ru.workshop220.riderFixed}</AppText>
          <TextButton
            small
            inline
            tone="muted"
            title={ru.workshop220.noRider}
            onPress={() => choose(true)}
          />
        </>
      )}
      {choice === 'chosenNone' && (
        <TextButton small inline title={ru.workshop220.rentRider} onPress={() => choose(false)} />
      )}
    </KeepInView>
  );
}
