/*
 * Draws one cell of the calendar: the day's number inside its marks, with a dot below it for a
 * payment.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useTheme } from '@/ui/theme/theme';
import { CONTROL_TEXT_SCALE, fonts, radii } from '@/ui/theme/tokens';
import type { CalendarDay } from '../calendar-days';
import { dayLook, numberColor } from '../calendar-looks';
import { Dot, MarkedBox } from './day-marks';

export function DayCell({ day, label }: { day: CalendarDay; label: string }) {
  const palette = useTheme();
  // A blank still takes up its share of the row, or the days after it would slide out of their
  // weekday columns. It has no label to read out.
  if (day.n === null) return <View style={styles.column} />;
  const look = dayLook(day);
  const weight = look.bold ? fonts.bold : fonts.medium;
  // The whole cell is one accessible element, so a screen reader says `label` instead of the bare
  // number.
  return (
    <View accessible role="listitem" aria-label={label} style={styles.column}>
      <MarkedBox marks={look} style={styles.cell}>
        <Text
          maxFontSizeMultiplier={CONTROL_TEXT_SCALE}
          style={[styles.number, weight, { color: numberColor(look, palette) }]}
        >
          {day.n}
        </Text>
        <Dot marks={look} size={6} style={styles.dot} />
      </MarkedBox>
    </View>
  );
}

/**
 * The dot is positioned absolutely so that it does not push the number off centre.
 */
const styles = StyleSheet.create({
  column: { flex: 1 },
  cell: { height: 42, borderRadius: radii.s },
  number: { fontSize: 14.5, fontVariant: ['tabular-nums'] },
  dot: { position: 'absolute', bottom: 5 },
});
