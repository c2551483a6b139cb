/*
 * Lets the rider pick the pickup day from a strip of cells. A press goes from `Day` up to `pick`,
 * which writes the day and a slot for it into the draft, and the choice comes back as `picked`.
 * Memoised components and a stable `pick` spare the cells whose props stay the same from rendering
 * again.
 */
import { memo, useCallback } from 'react';
import { StyleSheet, Text } from 'react-native';
import { parkNow } from '@/core/park-now';
import { type PickupDayChip, slotForDay } from '@/features/catalog/orders/pickup-days';
import { CellStrip } from '@/ui/controls/cell-strip';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { inkAlpha, themedStyles } from '@/ui/theme/theme';
import { brand, CONTROL_TEXT_SCALE, fonts } from '@/ui/theme/tokens';
import type { ChangeDraft } from '../booking-draft';
import { dayChipParts } from '../booking-texts';

interface DayChoiceProps {
  days: readonly PickupDayChip[];
  /**
   * Compared with the `iso` of each day; null matches none of them.
   */
  picked: string | null;
  /** The screen's margin, which the days run across. */
  margin: number;
  change: ChangeDraft;
}

export const DayChoice = memo(function DayChoice({ days, picked, margin, change }: DayChoiceProps) {
  // The slot is worked out again from the present one, the new day and the park's time, because a
  // slot chosen for one day needn't suit another. Both fields change in one update, so no draft
  // pairs the new day with a slot picked for the old one. The time is read inside the updater, not
  // when the strip was drawn.
  const pick = useCallback(
    (day: string) =>
      change((draft) => ({
        ...draft,
        startDate: day,
        pickupSlot: slotForDay(draft.pickupSlot, day, parkNow()),
      })),
    [change],
  );
  // A closed day isn't drawn as selected even if the draft still holds it, because `isSelected`
  // also asks for `closed` to be null.
  return (
    <CellStrip items={days} isChosen={({ iso }) => iso === picked} least={58} margin={margin}>
      {({ iso, a11y, closed }, minWidth) => (
        <Day
          key={iso}
          iso={iso}
          label={a11y}
          isClosed={closed !== null}
          isSelected={closed === null && iso === picked}
          minWidth={minWidth}
          onPick={pick}
        />
      )}
    </CellStrip>
  );
});

interface DayProps {
  iso: string;
  /**
   * Given to screen readers as the label of the whole cell, in place of its three short texts.
   */
  label: string;
  isClosed: boolean;
  isSelected: boolean;
  minWidth: number;
  onPick: (iso: string) => void;
}

/**
 * `onPick` takes the day as an argument so that the cells can share one callback; a closure made
 * for each day would be new on every render and defeat `memo`.
 */
const Day = memo(function Day({ iso, label, isClosed, isSelected, minWidth, onPick }: DayProps) {
  const styles = useStyles();
  // If there are no parts, the three texts stay empty instead of throwing.
  const parts = dayChipParts(iso);
  // Closed is tested before selected. Null leaves each text its own colour: muted for the weekday
  // and the month, full for the number.
  const color = isClosed ? styles.closedText : isSelected ? layout.onAccent : null;
  return (
    <PressableScale
      onPress={() => onPick(iso)}
      disabled={isClosed}
      scaleTo={0.95}
      accessibilityLabel={label}
      accessibilityState={{ selected: isSelected }}
      style={[styles.chip, { minWidth }, isClosed && styles.closed, isSelected && styles.selected]}
    >
      <Text maxFontSizeMultiplier={CONTROL_TEXT_SCALE} style={[styles.small, color]}>
        {parts?.weekday}
      </Text>
      <Text maxFontSizeMultiplier={CONTROL_TEXT_SCALE} style={[styles.number, color]}>
        {parts?.day}
      </Text>
      <Text maxFontSizeMultiplier={CONTROL_TEXT_SCALE} style={[styles.small, color]}>
        {parts?.month}
      </Text>
    </PressableScale>
  );
});

/**
 * Stands apart from the themed styles because it depends on `brand` alone and not on the palette.
 */
const layout = StyleSheet.create({
  onAccent: { color: brand.onAccent },
});

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    chip: {
      alignItems: 'center',
      justifyContent: 'center',
      minHeight: 76,
      marginVertical: 4,
      paddingHorizontal: 8,
      paddingVertical: 9,
      borderRadius: 20,
      backgroundColor: palette.surface,
      boxShadow: palette.shadowRaised,
    },
    closed: { backgroundColor: inkAlpha(palette, 0.04), boxShadow: 'none' },
    selected: { backgroundColor: brand.accent },
    small: { ...fonts.regular, fontSize: 12.5, lineHeight: 16, color: palette.textMuted },
    number: { ...fonts.semibold, fontSize: 20, lineHeight: 25, color: palette.text },
    closedText: { color: inkAlpha(palette, 0.3) },
  }),
);
