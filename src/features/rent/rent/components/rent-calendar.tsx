/*
 * Shows one month of the rent at a time, with a button on each side to step between months and a
 * legend under the grid. The only state is the shown month as a running index, in the same count
 * as the model's bounds. Each change of it recomputes the title and the days, which are then cut
 * into rows of cells. Steps of one, with a button disabled at its bound, keep the index inside the
 * model's range.
 */
import { WEEKDAYS_SHORT } from '@tavo/domain/calendar';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ru } from '@/i18n';
import { ChevronIcon } from '@/ui/controls/chevron-icon';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { inkAlpha, themedStyles, useTheme } from '@/ui/theme/theme';
import { CONTROL_TEXT_SCALE, fonts } from '@/ui/theme/tokens';
import { BLANK_DAY, calendarMonth, dayLabel, weekRows } from '../calendar-days';
import { monthIndex, type RentModel } from '../rent-model';
import { CalendarLegend } from './calendar-legend';
import { DayCell } from './day-cell';

export function RentCalendar({ model }: { model: RentModel }) {
  const styles = useStyles();
  // Opens on the month of today, which the model's bounds take in on both sides. The initial value
  // is used once, so a later model with another today doesn't move the shown month.
  const [shown, setShown] = useState(monthIndex(model.today));
  // The turn of the year needs no special case: December 2026 is 2026 * 12 + 11 = 24323, and one
  // more is January 2027. The `% 12` below gives the zero-based month back, here 11 and then 0.
  const { title, days } = calendarMonth(model, shown, model.today);
  // Weeks and days are keyed by position, so a change of month updates the cells in place.
  return (
    <View>
      <View style={styles.head}>
        <NavButton
          label={ru.rent.prevMonth}
          to="left"
          disabled={shown <= model.firstMonth}
          onPress={() => setShown(shown - 1)}
        />
        <Text accessibilityRole="header" aria-live="polite" style={styles.month}>
          {title}
        </Text>
        <NavButton
          label={ru.rent.nextMonth}
          to="right"
          disabled={shown >= model.lastMonth}
          onPress={() => setShown(shown + 1)}
        />
      </View>
      <View aria-hidden style={styles.week}>
        {WEEKDAYS_SHORT.map((name) => (
          <Text key={name} maxFontSizeMultiplier={CONTROL_TEXT_SCALE} style={styles.weekday}>
            {name}
          </Text>
        ))}
      </View>
      <View role="list" style={styles.grid}>
        {weekRows(days, BLANK_DAY).map((week, row) => (
          <View key={row} style={styles.week}>
            {week.map((day, column) => (
              <DayCell key={column} day={day} label={dayLabel(day, shown % 12)} />
            ))}
          </View>
        ))}
      </View>
      <CalendarLegend model={model} />
    </View>
  );
}

interface NavButtonProps {
  label: string;
  to: 'left' | 'right';
  disabled: boolean;
  onPress: () => void;
}

/**
 * Knows nothing of the bounds: the caller works out `disabled`, which both blocks the press and
 * dims the button.
 */
function NavButton({ label, to, disabled, onPress }: NavButtonProps) {
  const styles = useStyles();
  return (
    <PressableScale
      onPress={onPress}
      disabled={disabled}
      scaleTo={0.94}
      accessibilityLabel={label}
      style={[styles.nav, disabled && styles.dimmed]}
    >
      <ChevronIcon to={to} color={useTheme().accentInk} size={18} />
    </PressableScale>
  );
}

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    head: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 10 },
    month: { ...fonts.semibold, flex: 1, fontSize: 17, textAlign: 'center', color: palette.text },
    nav: {
      alignItems: 'center',
      justifyContent: 'center',
      width: 44,
      height: 44,
      borderRadius: 22,
      backgroundColor: inkAlpha(palette, 0.07),
    },
    dimmed: { opacity: 0.38 },
    grid: { gap: 5, marginTop: 6 },
    week: { flexDirection: 'row', gap: 5 },
    weekday: {
      ...fonts.medium,
      flex: 1,
      fontSize: 12,
      textAlign: 'center',
      color: palette.textMuted,
    },
  }),
);
