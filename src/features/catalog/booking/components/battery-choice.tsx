/*
 * Draws the two battery choices of the booking form, the main one and the extra one. Both get
 * their options from battery-options, show them by string key and turn a picked key back into a
 * capacity before changing the draft. Changes are passed as functions of the current draft, so
 * they build on its latest state and not on the one last drawn. The components hold no choice of
 * their own.
 */
import type { BatteryAh } from '@tavo/domain/bikes';
import type { RentTerm } from '@tavo/domain/tariffs';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { BatteryIcon } from '@/features/catalog/picker/battery-icon';
import { type PickerModel, tariffOf } from '@/features/catalog/picker/picker-models';
import { useArePricesKnown } from '@/features/catalog/prices/prices';
import { ru } from '@/i18n';
import { SectionLabel } from '@/ui/display/labels';
import {
  ahOfKey,
  draftWithExtraAh,
  draftWithMainAh,
  extraBatteryOptions,
  extraBatterySwitch,
  mainBatteryOptions,
} from '../battery-options';
import type { ChangeDraft } from '../booking-draft';
import { batteryCells } from '../booking-texts';
import { OutOfStockNote } from './out-of-stock-note';
import { PricedChoice } from './priced-choice';
import { SwitchRow } from './switch-row';

/**
 * Both components are memoised, so `model` and `change` have to keep their identity between
 * renders for that to help; the other props are plain values.
 */
interface BatteryChoiceProps {
  model: PickerModel;
  modelId: string | null;
  term: RentTerm;
  /**
   * Whether the out-of-stock note belongs under this choice. The form sets it for one of the two
   * at most.
   */
  isOut: boolean;
  change: ChangeDraft;
}

export const MainBatteryChoice = memo(function MainBatteryChoice({
  model,
  modelId,
  term,
  isOut,
  change,
}: BatteryChoiceProps) {
  const options = mainBatteryOptions(model, term);
  // Null options mean there is no main battery to choose, and then the label goes too.
  if (!options) return null;
  return (
    <View>
      <SectionLabel>{ru.battery8.mainLabel}</SectionLabel>
      <PricedChoice
        options={options}
        value={String(tariffOf(model, modelId).batteryAh)}
        onChange={(key) => {
          // Keys are capacities written as text, so "45" comes back as 45. A key that gives no
          // capacity leaves the draft alone.
          const ah = ahOfKey(key);
          if (ah !== null) change((draft) => draftWithMainAh(draft, model, ah));
        }}
      />
      {isOut && <OutOfStockNote />}
    </View>
  );
});

/**
 * `extraAh` isn't optional as in the draft: the form draws this choice once a capacity is settled.
 */
interface ExtraBatteryChoiceProps extends BatteryChoiceProps {
  isOn: boolean;
  extraAh: BatteryAh;
}

export const ExtraBatteryChoice = memo(function ExtraBatteryChoice({
  model,
  modelId,
  term,
  isOn,
  extraAh,
  isOut,
  change,
}: ExtraBatteryChoiceProps) {
  // Until prices are known, the line under the switch is held back, since it may hold a sum that
  // is about to change.
  const arePricesKnown = useArePricesKnown();
  // Null when there is no capacity to choose; the switch remains, but no list opens under it. The
  // switch texts are told which case it is.
  const options = extraBatteryOptions(modelId, term);
  const { title, sub } = extraBatterySwitch(extraAh, term, options !== null);
  return (
    <View>
      <SwitchRow
        title={title}
        sub={arePricesKnown && sub}
        value={isOn}
        onChange={(extraBattery) => change((draft) => ({ ...draft, extraBattery }))}
        left={
          <View style={styles.batteries}>
            <BatteryIcon cells={batteryCells(tariffOf(model, modelId).batteryAh)} />
            {isOn && <BatteryIcon cells={batteryCells(extraAh)} />}
          </View>
        }
      />
      {isOn && options && (
        <>
          <SectionLabel>{ru.picker10.extraAhLabel}</SectionLabel>
          <PricedChoice
            options={options}
            value={String(extraAh)}
            onChange={(key) => {
              // Changes the capacity through draftWithExtraAh, apart from the switch, which sets
              // `extraBattery` alone. Turning the switch off therefore leaves the picked capacity
              // in the draft.
              const ah = ahOfKey(key);
              if (ah !== null) change((draft) => draftWithExtraAh(draft, ah));
            }}
          />
          {isOut && <OutOfStockNote />}
        </>
      )}
    </View>
  );
});

const styles = StyleSheet.create({ batteries: { gap: 4 } });
