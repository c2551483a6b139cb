/*
 * Draws the main rent as one card: its dates, a progress bar, lines of facts, the units and the
 * button to extend. The texts and numbers are prepared in the tab view, and the card mostly
 * decides which parts appear. The dates lead to the calendar and the button to the extension, both
 * through callbacks, so the card keeps no state.
 */
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { PrimaryButton } from '@/ui/controls/buttons';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { BookingIcon } from '@/ui/navigation/tab-icons';
import { useTheme } from '@/ui/theme/theme';
import { RentProgress } from '../rent-progress';
import type { KnownRentView } from '../rent-tab-view';
import { UnitsList } from '../units-list';

interface RentTermCardProps {
  tab: KnownRentView;
  onOpenCalendar: () => void;
  onExtend: () => void;
}

/** Large text breaks the line at the dash, not between a day and its month. */
const withWholeDates = (range: string) => range.replace(/(\d) /g, '$1\u00a0');

export function RentTermCard({ tab, onOpenCalendar, onExtend }: RentTermCardProps) {
  const { accentInk, text, textMuted } = useTheme();
  // The line of what is paid says it then.
  const isPaidOff = tab.model.weekly?.isPaidOff === true;
  // Gives false for null, which React renders as nothing, so an absent fact leaves no empty line
  // with a margin. Only null is tested: an empty string would still make a line.
  const line = (words: string | null, color: string) =>
    words !== null && (
      <AppText variant="hint" color={color} style={styles.line}>
        {words}
      </AppText>
    );
  // A paid-off buyout loses the row of used and left days, yet the progress bar still gets `left`
  // as its label.
  return (
    <Card>
      <View style={styles.row}>
        <AppText variant="eyebrow">{ru.rent.termEyebrow}</AppText>
        <AppText variant="hint" color={accentInk}>
          {tab.extendNote}
        </AppText>
      </View>
      <PressableScale
        onPress={onOpenCalendar}
        scaleTo={0.98}
        accessibilityLabel={ru.rent.openCalendar}
        style={styles.range}
      >
        <AppText variant="number" style={styles.dates}>
          {withWholeDates(tab.range)}
        </AppText>
        <BookingIcon color={accentInk} size={24} />
      </PressableScale>
      <RentProgress pct={tab.pct} overdue={tab.overdue} label={tab.left} />
      {!isPaidOff && (
        <View style={[styles.row, styles.line]}>
          <AppText variant="hint">{tab.used}</AppText>
          <AppText variant="hint" color={text}>
            {tab.left}
          </AppText>
        </View>
      )}
      {line(tab.paidLine, text)}
      {line(tab.buyout, textMuted)}
      {line(tab.weeksLine, textMuted)}
      {line(tab.batteryLine, text)}
      {tab.units && (
        <UnitsList title={ru.batch227.unitsTitle} plates={tab.units.plates} totals={tab.units} />
      )}
      {tab.extendLabel !== null && (
        <PrimaryButton title={tab.extendLabel} onPress={onExtend} style={styles.extend} />
      )}
    </Card>
  );
}

/**
 * The two texts of a row stand side by side while they fit; with large type the second wraps onto
 * its own line, and `columnGap` keeps them apart only when they share one.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    columnGap: 12,
  },
  range: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 44, marginVertical: 4 },
  dates: { flexShrink: 1 },
  line: { marginTop: 6 },
  extend: { marginTop: 16 },
});
