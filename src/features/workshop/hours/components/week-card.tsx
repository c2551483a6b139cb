/*
 * Draws the week as one card with a row per weekday: its name, a hint about the last booking, a
 * switch and, while the day is open, the time steppers. The card keeps no draft. Every edit goes
 * through change, which gives the parent a whole new week to store and pass back.
 */
import type { WorkshopWeekRow } from '@tavo/contract/schemas/workshop-hours';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { Toggle } from '@/ui/controls/selection';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { themedStyles } from '@/ui/theme/theme';
import { dayHint } from '../hours-views';
import { HoursSteppers } from './hours-steppers';

interface WeekCardProps {
  week: readonly WorkshopWeekRow[];
  durationMin: number;
  disabled: boolean;
  onChange: (week: WorkshopWeekRow[]) => void;
}

export function WeekCard({ week, durationMin, disabled, onChange }: WeekCardProps) {
  const styles = useStyles();
  // Replaces the row with the same weekday and leaves the others as the same objects. It works for
  // the switch and the steppers alike, since both hand back a complete row.
  const change = (next: WorkshopWeekRow) =>
    onChange(week.map((row) => (row.weekday === next.weekday ? next : row)));
  return (
    <Card style={styles.card}>
      {week.map((row, index) => {
        // Weekdays count from 1, the names from 0.
        const name = ru.hours208.weekdayFull[row.weekday - 1];
        return (
          <View
            key={row.weekday}
            role="group"
            aria-label={name}
            style={[styles.row, index > 0 && styles.ruled]}
          >
            <View style={styles.head}>
              <View style={styles.words}>
                <AppText>{name}</AppText>
                <AppText variant="hint">{dayHint(row, durationMin)}</AppText>
              </View>
              <Toggle
                accessibilityLabel={name}
                value={row.isOpen}
                disabled={disabled}
                onChange={(isOpen) => change({ ...row, isOpen })}
              />
            </View>
            {row.isOpen && <HoursSteppers row={row} disabled={disabled} onChange={change} />}
          </View>
        );
      })}
    </Card>
  );
}

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    card: { paddingVertical: 6 },
    row: { gap: 10, paddingVertical: 12 },
    ruled: { borderTopWidth: 1, borderTopColor: palette.border },
    head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    words: { flex: 1 },
  }),
);
