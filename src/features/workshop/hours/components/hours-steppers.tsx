/*
 * Shows opening and closing time as a pair of steppers, each with an arrow for earlier and one for
 * later. No time is kept here: an arrow press goes through stepHours, which applies the step and
 * the limits, and the resulting row is handed to onChange. The parent has to pass that row back
 * for the new time to show.
 */
import { fmtMinutes } from '@tavo/domain/park-time';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { ChevronIcon } from '@/ui/controls/chevron-icon';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { AppText } from '@/ui/display/text';
import { themedStyles, useTheme } from '@/ui/theme/theme';
import { fonts, radii } from '@/ui/theme/tokens';
import { type OpenSpan, stepHours } from '../hours-views';

interface HoursSteppersProps<Row> {
  row: Row;
  disabled: boolean;
  onChange: (row: Row) => void;
}

const texts = ru.hours208;

/**
 * Generic over the row so that its other fields survive a step: a weekday row comes back with its
 * weekday and isOpen, and a bare span stays a bare span.
 */
export function HoursSteppers<Row extends OpenSpan>({
  row,
  disabled,
  onChange,
}: HoursSteppersProps<Row>) {
  return (
    <View style={useStyles().pair}>
      <TimeStepper
        label={texts.from}
        what={texts.openWord}
        value={row.openMin}
        disabled={disabled}
        onStep={(direction) => onChange(stepHours(row, 'open', direction))}
      />
      <TimeStepper
        label={texts.to}
        what={texts.closeWord}
        value={row.closeMin}
        disabled={disabled}
        onStep={(direction) => onChange(stepHours(row, 'close', direction))}
      />
    </View>
  );
}

interface TimeStepperProps {
  label: string;
  what: string;
  value: number;
  disabled: boolean;
  onStep: (direction: 1 | -1) => void;
}

function TimeStepper({ label, what, value, disabled, onStep }: TimeStepperProps) {
  const styles = useStyles();
  const { accentInk } = useTheme();
  // The arrow is 36 wide, and 4 more on either side make a touch area of 44. Two steppers side by
  // side are 8 apart, so the areas of their facing arrows meet without overlapping.
  const arrow = (direction: 1 | -1) => (
    <PressableScale
      onPress={() => onStep(direction)}
      disabled={disabled}
      scaleTo={0.85}
      hitSlop={{ left: 4, right: 4 }}
      accessibilityLabel={direction > 0 ? texts.later(what) : texts.earlier(what)}
      style={styles.arrow}
    >
      <ChevronIcon to={direction > 0 ? 'right' : 'left'} color={accentInk} />
    </PressableScale>
  );
  return (
    <View style={[styles.stepper, disabled && styles.dimmed]}>
      {arrow(-1)}
      <AppText style={styles.value}>
        <AppText variant="hint">{label} </AppText>
        {fmtMinutes(value)}
      </AppText>
      {arrow(1)}
    </View>
  );
}

/**
 * Digits of equal width keep the time from shifting between the arrows as it changes.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    pair: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
    stepper: {
      flexGrow: 1,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      borderRadius: radii.m,
      backgroundColor: palette.surface2,
    },
    dimmed: { opacity: 0.45 },
    arrow: { width: 36, height: 44, alignItems: 'center', justifyContent: 'center' },
    value: { ...fonts.semibold, fontSize: 14.5, fontVariant: ['tabular-nums'] },
  }),
);
