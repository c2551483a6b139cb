/*
 * Offers the rent terms for the chosen variant of a model. `tariffOf` finds the tariff,
 * `termOptions` turns it into options, and the picked key goes into the draft's `term`.
 * `PricedChoice` passes on only keys and labels until the prices are known.
 */
import type { RentTerm } from '@tavo/domain/tariffs';
import { memo } from 'react';
import { View } from 'react-native';
import { type PickerModel, tariffOf } from '@/features/catalog/picker/picker-models';
import { ru } from '@/i18n';
import { SectionLabel } from '@/ui/display/labels';
import type { ChangeDraft } from '../booking-draft';
import { termOptions } from '../booking-texts';
import { PricedChoice } from './priced-choice';

interface TermChoiceProps {
  model: PickerModel;
  /**
   * Needed beside the model because one model can have two variants, each with its own id.
   */
  modelId: string | null;
  term: RentTerm;
  change: ChangeDraft;
}

export const TermChoice = memo(function TermChoice({
  model,
  modelId,
  term,
  change,
}: TermChoiceProps) {
  return (
    <View>
      <SectionLabel>{ru.orders.termLabel}</SectionLabel>
      <PricedChoice
        options={termOptions(tariffOf(model, modelId))}
        value={term}
        onChange={(key) => change((draft) => ({ ...draft, term: key }))}
      />
    </View>
  );
});
