/*
 * Runs the intake inside a panel in three steps: a start button, the bike picker, then the form
 * for the picked bike. One state value decides which is shown, and finishing or cancelling returns
 * to the button.
 */
import type { InspectionResult, IntakeSuggestion } from '@tavo/contract/schemas/intake';
import { memo, useState } from 'react';
import { ru } from '@/i18n';
import { PrimaryButton } from '@/ui/controls/buttons';
import { Card } from '@/ui/display/cards';
import { SectionLabel } from '@/ui/display/labels';
import { showToast } from '@/ui/sheets/toast-store';
import { BikePicker } from './components/bike-picker';
import { IntakeForm } from './components/intake-form';
import { intakeDoneText } from './intake-views';

const texts = ru.staffBatchWorkshop;

export const IntakeBlock = memo(function IntakeBlock({ onDone }: { onDone: () => unknown }) {
  // A suggestion object itself stands for the form step, so the form can't be shown without its
  // data. Going back to the picker replaces that object, and the draft in the form is lost.
  const [shown, show] = useState<'button' | 'picker' | IntakeSuggestion>('button');
  const close = () => show('button');
  const openPicker = () => show('picker');

  // Closes the form before telling the parent, so the block is back at its button whatever the
  // parent does next.
  function sent(result: InspectionResult) {
    showToast(intakeDoneText(result));
    close();
    onDone();
  }

  return (
    <>
      <SectionLabel>{texts.intakeTitle}</SectionLabel>
      {shown === 'button' ? (
        <PrimaryButton title={texts.intakeStart} onPress={openPicker} />
      ) : (
        <Card>
          {shown === 'picker' ? (
            <BikePicker onPick={show} onCancel={close} />
          ) : (
            <IntakeForm
              suggestion={shown}
              submitTitle={texts.intakeSubmit}
              onSent={sent}
              onCancel={close}
              onOtherBike={openPicker}
            />
          )}
        </Card>
      )}
    </>
  );
});
