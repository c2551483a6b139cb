/*
 * Lets the rider choose the rent term, from options built on the tariff of the given model and
 * variant. A choice goes up as a function that copies the draft with the new term, so this
 * component needs the term alone and the other fields of the draft stay as they are.
 */
import type { RentTerm } from '@tavo/domain/tariffs';
import { memo } from 'react';
import { View } from 'react-native';
import { ru } from '@/i18n';
import { SectionLabel } from '@/ui/labels';
import { Segmented } from '@/ui/segmented';
import { termOptions } from '../booking-texts';
import { type PickerModel, tariffOf } from '../shared/picker-models';
import type { ChangeDraft } from './change-draft';

interface TermChoiceProps {
  model: PickerModel;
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
      <Segmented
        options={termOptions(tariffOf(model, modelId))}
        value={term}
        onChange={(key) => change((draft) => ({ ...draft, term: key }))}
      />
    </View>
  );
});
