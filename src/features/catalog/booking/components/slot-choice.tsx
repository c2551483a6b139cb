/*
 * Lets the rider pick a pickup slot from a row of chips. A press on an open chip goes through
 * `pick` into the draft's `pickupSlot` and comes back as `picked`, so nothing is held here. With
 * large system text the row wraps and the chips get a least width.
 */
import { memo, useCallback } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { SlotChip } from '@/features/catalog/orders/pickup-days';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { useLargeText } from '@/ui/display/use-large-text';
import { inkAlpha, themedStyles } from '@/ui/theme/theme';
import { brand, CONTROL_TEXT_SCALE, fonts } from '@/ui/theme/tokens';
import type { ChangeDraft } from '../booking-draft';

interface SlotChoiceProps {
  slots: readonly SlotChip[];
  /**
   * May still name a slot that is closed by now; the chip is then drawn as closed, not as
   * selected.
   */
  picked: string | null;
  change: ChangeDraft;
}

export const SlotChoice = memo(function SlotChoice({ slots, picked, change }: SlotChoiceProps) {
  // Leaves `startDate` alone, while a pick in the day choice sets both fields. The callback stays
  // the same as long as `change` does, which `memo` on the chips relies on.
  const pick = useCallback(
    (slot: string) => change((draft) => ({ ...draft, pickupSlot: slot })),
    [change],
  );
  const isLarge = useLargeText();
  // Spreading the chip hands `Slot` its fields one by one, so `memo` compares the values and still
  // holds when the `slots` array is built anew.
  return (
    <View style={[layout.row, isLarge && layout.wrapping]}>
      {slots.map((slot) => (
        <Slot
          key={slot.id}
          {...slot}
          isWide={isLarge}
          isSelected={slot.open && slot.id === picked}
          onPick={pick}
        />
      ))}
    </View>
  );
});

interface SlotProps extends SlotChip {
  isSelected: boolean;
  /**
   * Set with large text. Three chips of at least 40% would need 120% of the row, so the third
   * moves to the next line, where `flex: 1` lets it fill the width.
   */
  isWide: boolean;
  onPick: (id: string) => void;
}

const Slot = memo(function Slot({
  id,
  label,
  open,
  note,
  a11y,
  isSelected,
  isWide,
  onPick,
}: SlotProps) {
  const styles = useStyles();
  // Null keeps the own colours of the label and the note, which differ; the other two cases paint
  // both alike.
  const color = !open ? styles.closedText : isSelected ? layout.onAccent : null;
  // The label stays on one line and may shrink to 0.8 of its size, from 14.5 to 11.6 at the normal
  // text scale, before it is cut. The note has no such limit and may wrap, which is why the chip
  // has a least height and not a fixed one.
  return (
    <PressableScale
      onPress={() => onPick(id)}
      disabled={!open}
      scaleTo={0.95}
      accessibilityLabel={a11y}
      accessibilityState={{ selected: isSelected }}
      style={[
        styles.chip,
        isWide && layout.wide,
        !open && styles.closed,
        isSelected && styles.selected,
      ]}
    >
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        minimumFontScale={0.8}
        maxFontSizeMultiplier={CONTROL_TEXT_SCALE}
        style={[styles.label, color]}
      >
        {label}
      </Text>
      {note !== null && (
        <Text maxFontSizeMultiplier={CONTROL_TEXT_SCALE} style={[styles.note, color]}>
          {note}
        </Text>
      )}
    </PressableScale>
  );
});

const layout = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  wrapping: { flexWrap: 'wrap' },
  // Two in a row.
  wide: { minWidth: '40%' },
  onAccent: { color: brand.onAccent },
});

/**
 * `flex: 1` gives the chips equal shares of the row whatever the length of their texts.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    chip: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      minHeight: 54,
      paddingHorizontal: 6,
      paddingVertical: 8,
      borderRadius: 18,
      backgroundColor: palette.surface,
      boxShadow: palette.shadowRaised,
    },
    closed: { backgroundColor: inkAlpha(palette, 0.04), boxShadow: 'none' },
    selected: { backgroundColor: brand.accent },
    label: {
      ...fonts.semibold,
      fontSize: 14.5,
      fontVariant: ['tabular-nums'],
      color: palette.text,
    },
    note: { ...fonts.regular, fontSize: 12, color: palette.textMuted },
    closedText: { color: inkAlpha(palette, 0.3) },
  }),
);
