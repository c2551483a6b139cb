/*
 * Edits the model, batteries and term of an order without keeping state of its own. The order and
 * the changes so far are merged into a draft, which supplies the selected values, the options and
 * the total. A pick is added to the changes and handed to the caller, whose next rendering brings
 * it back through the props.
 */
import type { RiderOrder } from '@tavo/contract/schemas/orders';
import { RENT_TERM_LABELS, RENT_TERMS } from '@tavo/domain/tariffs';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { Segmented } from '@/ui/controls/segmented';
import { CheckRow, PanelPick } from '@/ui/controls/selection';
import { InfoTable } from '@/ui/display/labels';
import { usePrices } from '../prices/prices';
import { AhChoice } from './components/ah-choice';
import { SheetField } from './components/sheet-field';
import {
  changedDraft,
  type DraftChanges,
  editedTotal,
  editLines,
  extraAhOptions,
  mainAhOptions,
} from './edit-draft';

/**
 * order stays as it was booked; changes holds what has been picked on top of it, so the caller can
 * still compare the two.
 */
interface EditDraftFieldsProps {
  order: RiderOrder;
  changes: DraftChanges;
  onChange: (changes: DraftChanges) => void;
}

/**
 * Built once when the module loads, as the terms do not depend on the order.
 */
const TERM_OPTIONS = RENT_TERMS.map((key) => ({ key, label: RENT_TERM_LABELS[key] }));

/** Model, batteries and term of an order with their total, for the rider's sheet and the staff's. */
export function EditDraftFields({ order, changes, onChange }: EditDraftFieldsProps) {
  const { orderAh10 } = ru;
  const arePricesKnown = usePrices() !== null;
  // Fields read the draft, not the changes, so one that was never touched still shows a value.
  const draft = changedDraft(order, changes);
  // Later picks join the earlier ones: with a term already changed, picking a line hands up both.
  // A new line is sent without a capacity, so which one is then selected follows from
  // changedDraft. Clearing the extra battery hides its capacity but leaves a picked extraAh among
  // the changes.
  const change = (more: DraftChanges) => onChange({ ...changes, ...more });
  return (
    <View style={styles.fields}>
      <SheetField label={orderAh10.editLine}>
        <View style={styles.lines}>
          {editLines().map(({ line, label }) => (
            <PanelPick
              key={line}
              label={label}
              selected={line === draft.line}
              onPress={() => change({ line })}
              style={styles.line}
            />
          ))}
        </View>
      </SheetField>
      <SheetField label={orderAh10.editMainAh}>
        <AhChoice
          options={mainAhOptions(draft.line)}
          value={draft.mainAh}
          onChange={(mainAh) => change({ mainAh })}
        />
      </SheetField>
      <SheetField label={ru.orders.termLabel}>
        <Segmented
          options={TERM_OPTIONS}
          value={draft.term}
          onChange={(term) => change({ term })}
        />
      </SheetField>
      <View>
        <CheckRow
          label={orderAh10.editExtra}
          checked={draft.extraBattery}
          onChange={(extraBattery) => change({ extraBattery })}
        />
        {draft.extraBattery && (
          <SheetField label={orderAh10.editExtraAh}>
            <AhChoice
              options={extraAhOptions(draft.line)}
              value={draft.extraAh}
              onChange={(extraAh) => change({ extraAh })}
            />
          </SheetField>
        )}
      </View>
      <InfoTable
        rows={[
          {
            label: ru.orders226.rowTotal,
            value: editedTotal(order, draft, arePricesKnown),
            strong: true,
          },
        ]}
      />
    </View>
  );
}

/**
 * Two lines at 40% fill a row and a third would need 120%, so it wraps. flexGrow shares out the
 * rest, and a single last one takes the full width.
 */
const styles = StyleSheet.create({
  fields: { gap: 14 },
  lines: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  line: { flexBasis: '40%', flexGrow: 1, paddingHorizontal: 6 },
});
