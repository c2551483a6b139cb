/*
 * Draws the cells of the booking grid, one kind for days and one for times. Both turn their data
 * into a text, a caption, a spoken label and a free flag, and leave the drawing to one shared
 * cell, so the looks for chosen, free and taken are the same in both. Whether a cell is chosen is
 * decided by the caller.
 */
import type { GridDay, GridTime } from '@tavo/domain/workshop-grid';
import { StyleSheet, Text } from 'react-native';
import { ru } from '@/i18n';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { inkAlpha, themedStyles } from '@/ui/theme/theme';
import { brand, CONTROL_TEXT_SCALE, fonts, radii } from '@/ui/theme/tokens';
import { gridDaySub, openDayTitle } from '../booking-grid';

interface Choice {
  on: boolean;
  onPick: () => void;
}

/** Can be pressed when full or closed too: the open day tells why. */
export function DayCell({ day, columns, ...choice }: Choice & { day: GridDay; columns: number }) {
  const isFree = day.free > 0;
  // Read only when nothing is free. A closed day is told apart from a full one, and the reason
  // joins the spoken label, since the dashed border says nothing to a screen reader.
  const obstacle = day.closed ? ru.workshop208.dayOff : ru.workshop.dayFull;
  return (
    <Cell
      {...choice}
      shape="day"
      label={isFree ? openDayTitle(day) : `${openDayTitle(day)} — ${obstacle}`}
      text={String(day.date.getDate())}
      // An empty caption keeps its room, so that the numbers stand in one line.
      caption={gridDaySub(day, columns) || '\u00a0'}
      isFree={isFree}
    />
  );
}

interface TimeCellProps extends Choice {
  time: GridTime;
  /**
   * Travels to the shared cell inside the rest of the props, as on and onPick do.
   */
  minWidth: number;
}

/**
 * A time in a state other than 'free' gets the busy caption and can't be pressed, unlike a day. A
 * free time passes undefined, so no caption is drawn and its text stands alone in the middle.
 */
export function TimeCell({ time: { time, state }, ...choice }: TimeCellProps) {
  const isFree = state === 'free';
  return (
    <Cell
      {...choice}
      shape="time"
      label={isFree ? time : `${time} — ${ru.workshop.busy}`}
      text={time}
      caption={isFree ? undefined : ru.workshop.busy}
      isFree={isFree}
      disabled={!isFree}
    />
  );
}

interface CellProps extends Choice {
  shape: 'day' | 'time';
  label: string;
  text: string;
  caption?: string;
  isFree: boolean;
  disabled?: boolean;
  minWidth?: number;
}

function Cell(props: CellProps) {
  // The default of 0 sets no lower limit, which suits the day cells: they share the row's width
  // through flex instead.
  const { shape, label, text, caption, isFree, disabled, minWidth = 0, on, onPick } = props;
  const styles = useStyles();
  // Comes last in both text styles, so a chosen cell that isn't free, such as a full day, gets the
  // accent's text colour and not the muted one. When the cell isn't chosen this is false, which
  // React Native skips.
  const onAccent = on && styles.onAccent;
  // The shape is used as a key into the styles, so its two values must stay the names of styles
  // there. Being chosen is tested before being free, so a full day that is open is filled with the
  // accent and loses its dashes.
  return (
    <PressableScale
      onPress={onPick}
      disabled={disabled}
      scaleTo={0.95}
      accessibilityLabel={label}
      accessibilityState={{ selected: on }}
      style={[
        styles.cell,
        styles[shape],
        { minWidth },
        on ? styles.on : isFree ? styles.free : styles.taken,
      ]}
    >
      <Text
        maxFontSizeMultiplier={CONTROL_TEXT_SCALE}
        style={[styles.text, !isFree && styles.muted, onAccent]}
      >
        {text}
      </Text>
      {caption !== undefined && (
        <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.caption, onAccent]}>
          {caption}
        </Text>
      )}
    </PressableScale>
  );
}

/**
 * The cell has a transparent border from the start, so the dashed one of a taken cell changes its
 * look and not its size.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    cell: {
      alignItems: 'center',
      justifyContent: 'center',
      minHeight: 48,
      borderRadius: radii.m,
      borderWidth: 1,
      borderColor: 'transparent',
    },
    day: { flex: 1, paddingTop: 8, paddingBottom: 4 },
    time: { paddingHorizontal: 10 },
    on: { backgroundColor: brand.accent },
    free: { backgroundColor: palette.surface2 },
    taken: { borderStyle: 'dashed', borderColor: inkAlpha(palette, 0.22) },
    text: { ...fonts.semibold, fontSize: 15, color: palette.text },
    caption: { ...fonts.regular, fontSize: 11, color: palette.textMuted },
    muted: { color: inkAlpha(palette, 0.45) },
    onAccent: { color: brand.onAccent },
  }),
);
