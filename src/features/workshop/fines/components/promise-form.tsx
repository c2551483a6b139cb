/*
 * Asks for the day by which an unpaid fine is promised, as a preset or as typed text. Either way
 * the result is an 'unpaid' decision handed to onDecide; sending it and closing the form are the
 * parent's work.
 */
import type { FineDecisionRequest } from '@tavo/contract/schemas/intake';
import { useState } from 'react';
import { View } from 'react-native';
import { parkNow } from '@/core/park-now';
import { useDraft } from '@/core/use-draft';
import { ru } from '@/i18n';
import { PanelButton } from '@/ui/controls/buttons';
import { AppField } from '@/ui/controls/field';
import { AppText } from '@/ui/display/text';
import { PresetPicks } from '../../notes/preset-picks';
import { promisePresets, unpaidDecision } from '../fine-requests';

interface PromiseFormProps {
  busy: boolean;
  /**
   * mayClose is asked after the decision has been saved. Presets omit it, as they leave no draft
   * to settle.
   */
  onDecide: (body: FineDecisionRequest, mayClose?: () => boolean) => void;
}

const texts = ru.staffBatchWorkshop;

export function PromiseForm({ busy, onDecide }: PromiseFormProps) {
  const [day, setDay, clear] = useDraft('');
  // Set only on pressing save, so an error stays visible during typing until the next attempt.
  const [isRefused, setRefused] = useState(false);

  function sendTyped() {
    // Takes the time at the press, not at render, because the form may have been open for long.
    const body = unpaidDecision(day, parkNow());
    setRefused(body === null);
    if (body) onDecide(body, () => clear(day));
  }

  return (
    <>
      <AppText variant="hint">{texts.finePromiseTitle}</AppText>
      <View>
        <PresetPicks
          presetsAt={promisePresets}
          disabled={busy}
          onPick={(promisedAt) => onDecide({ decision: 'unpaid', promisedAt })}
        />
        <AppField
          value={day}
          onChangeText={setDay}
          placeholder={texts.promiseDatePlaceholder}
          accessibilityLabel={texts.promiseDatePlaceholder}
          keyboardType="numbers-and-punctuation"
          maxLength={10}
          error={isRefused ? texts.promiseBad : undefined}
        />
      </View>
      <PanelButton title={texts.promiseSave} busy={busy} onPress={sendTyped} />
    </>
  );
}
