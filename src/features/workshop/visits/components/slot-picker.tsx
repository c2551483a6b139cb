/*
 * Draws the booking calendar: a row of captions, the days in rows beneath it, and the times of the
 * one open day. The picked time belongs to the caller and comes in as an id, while the day the
 * rider tapped is local state. Both go to openDay on each render, so the open day is derived and
 * not stored. A tap on a day changes the local key alone, and a tap on a time goes up through
 * onPickTime.
 */
import type { GridDay } from '@tavo/domain/workshop-grid';
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { CellStrip } from '@/ui/controls/cell-strip';
import { Inset } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { fonts } from '@/ui/theme/tokens';
import { emptyDayText, gridColumns, gridHeader, openDay, openDayTitle } from '../booking-grid';
import { DayCell, TimeCell } from './slot-cells';

interface SlotPickerProps {
  days: readonly GridDay[];
  timeId: string | null;
  onPickTime: (id: string) => void;
}

/** Two weeks of days, and the times of the open one. Opening another day keeps the picked time. */
export const SlotPicker = memo(function SlotPicker({ days, timeId, onPickTime }: SlotPickerProps) {
  // Holds the key and not the day object, since a new days prop may bring new objects. It stays
  // null until the rider taps a day.
  const [dayKey, setDayKey] = useState<string | null>(null);
  if (days.length === 0) return <AppText variant="hint">{ru.workshop.noClock}</AppText>;

  // The cells compare day === open by reference, so this has to be an element of days and not a
  // copy. Without an open day the notice that the grid is full takes the place of the times.
  const open = openDay(days, dayKey, timeId);
  const columns = gridColumns(days);
  // Rounding up keeps a last row that is not full: 14 days in 5 columns would give 3 rows, the
  // last with 4 days.
  const weeks = Array.from({ length: Math.ceil(days.length / columns) }, (_, week) =>
    days.slice(week * columns, (week + 1) * columns),
  );
  return (
    <View style={styles.picker}>
      <View aria-hidden style={styles.week}>
        {gridHeader(days).map((caption) => (
          <AppText key={caption} variant="hint" style={styles.caption}>
            {caption}
          </AppText>
        ))}
      </View>
      {weeks.map((week, index) => (
        <View key={index} style={styles.week}>
          {week.map((day) => (
            <DayCell
              key={day.key}
              day={day}
              columns={columns}
              on={day === open}
              onPick={() => setDayKey(day.key)}
            />
          ))}
        </View>
      ))}
      {open ? (
        <DayTimes key={open.key} day={open} timeId={timeId} onPickTime={onPickTime} />
      ) : (
        <Inset style={styles.full}>
          <AppText variant="hint">{ru.workshop.gridFull}</AppText>
        </Inset>
      )}
    </View>
  );
});

function DayTimes({ day, timeId, onPickTime }: Omit<SlotPickerProps, 'days'> & { day: GridDay }) {
  const explanation = emptyDayText(day);
  // Past times are left out, but times in other states stay in the strip. A picked time that is no
  // longer free is therefore still listed, only not marked as on.
  const times = day.times.filter(({ state }) => state !== 'past');
  return (
    <View style={styles.day}>
      <AppText style={styles.title}>{openDayTitle(day)}</AppText>
      {explanation !== null && <AppText variant="hint">{explanation}</AppText>}
      {times.length > 0 && (
        <CellStrip items={times} isChosen={({ id }) => id === timeId} least={64} gap={6}>
          {(time, minWidth) => (
            <TimeCell
              key={time.id}
              time={time}
              minWidth={minWidth}
              on={time.id === timeId && time.state === 'free'}
              onPick={() => onPickTime(time.id)}
            />
          )}
        </CellStrip>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  picker: { gap: 5 },
  week: { flexDirection: 'row', gap: 5 },
  caption: { flex: 1, textAlign: 'center', fontSize: 12 },
  full: { marginTop: 8, padding: 16 },
  day: { marginTop: 8, gap: 8 },
  title: { ...fonts.medium },
});
