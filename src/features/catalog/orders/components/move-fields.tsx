/*
 * Lets the rider pick a new day and pickup slot for an order. It holds no state: the days come
 * from the current time, the slots from the draft's day and that time, and each press hands a
 * whole new draft to the caller.
 */
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { Chip } from '@/ui/controls/selection';
import { AppText } from '@/ui/display/text';
import { moveDays, type MoveDraft, moveSlots, moveWithDay } from '../order-moves';
import { SheetField } from './sheet-field';

interface MoveFieldsProps {
  draft: MoveDraft;
  now: number;
  onChange: (draft: MoveDraft) => void;
}

/**
 * Without any day left there is only a hint; a day without slots keeps the day chips and hides the
 * slot field. A new day goes through moveWithDay with the time, because the slots depend on both,
 * while a new slot just replaces the old one.
 */
export function MoveFields({ draft, now, onChange }: MoveFieldsProps) {
  const days = moveDays(now);
  const slots = moveSlots(draft.day, now);
  if (days.length === 0) return <AppText variant="hint">{ru.orders226.moveNoDays}</AppText>;
  return (
    <View style={styles.fields}>
      <SheetField label={ru.orders226.moveDay}>
        <View style={styles.chips}>
          {days.map(({ iso, label }) => (
            <Chip
              key={iso}
              label={label}
              selected={iso === draft.day}
              onPress={() => onChange(moveWithDay(draft, iso, now))}
              style={styles.chip}
            />
          ))}
        </View>
      </SheetField>
      {slots.length > 0 && (
        <SheetField label={ru.orders226.moveSlot}>
          <View style={styles.chips}>
            {slots.map(({ id, label }) => (
              <Chip
                key={id}
                label={label}
                selected={id === draft.slot}
                onPress={() => onChange({ ...draft, slot: id })}
                style={styles.chip}
              />
            ))}
          </View>
        </SheetField>
      )}
    </View>
  );
}

/**
 * Three chips take 93% of the width and leave 7% for two gaps of 8, which fits from about 230
 * points on; a fourth has to wrap.
 */
const styles = StyleSheet.create({
  fields: { gap: 18 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  // Three in a row.
  chip: { minWidth: '31%', paddingHorizontal: 8 },
});
