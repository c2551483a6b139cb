/*
 * Draws the maintenance card of one bike from a view that is already worded. A `shown` view brings
 * a badge, a date and a row of day chips; other kinds get the "not needed" title and keep the
 * note. `DayChip` turns the flags of a chip into styles.
 */
import { StyleSheet, Text, View } from 'react-native';
import { ru } from '@/i18n';
import { Card, stripesStyle } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { inkAlpha, themedStyles } from '@/ui/theme/theme';
import { brand, CONTROL_TEXT_SCALE, fonts, radii } from '@/ui/theme/tokens';
import type { MaintenanceBlockView, MaintenanceChip } from '../maintenance-views';

export function MaintenanceBlock({ to }: { to: MaintenanceBlockView }) {
  const styles = useStyles();
  // Narrowing the view once lets the badge, the date and the chips all depend on `shown`, since
  // these fields are read just from that kind.
  const shown = to.kind === 'shown' ? to : null;
  // The bike's name is left out when it is null. The chips are keyed by their position, which is
  // enough while they hold no state of their own.
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <View style={styles.row}>
          <AppText variant="eyebrow">{ru.rent.toEyebrow}</AppText>
          {shown && (
            <View style={styles.pill}>
              <Text style={styles.badge}>{shown.badge}</Text>
            </View>
          )}
        </View>
        {to.bike !== null && <AppText numberOfLines={2}>{to.bike}</AppText>}
        <AppText variant="number">{shown?.date ?? ru.rent.toNotNeededTitle}</AppText>
      </View>
      <AppText variant="hint" style={styles.note}>
        {to.note}
      </AppText>
      {shown && (
        <View style={styles.chips}>
          {shown.chips.map((chip, index) => (
            <DayChip key={index} {...chip} />
          ))}
        </View>
      )}
    </Card>
  );
}

function DayChip({ label, next, passed, later }: MaintenanceChip) {
  const styles = useStyles();
  // Later styles win, so the order settles overlapping flags: a chip that is both `passed` and
  // `next` gets the text colour of `next`. `later` adds just a dashed border and can therefore be
  // combined with the accent fill.
  return (
    <View style={[styles.chip, next && styles.next, later && styles.later]}>
      <Text
        maxFontSizeMultiplier={CONTROL_TEXT_SCALE}
        style={[styles.day, passed && styles.passed, next && styles.onAccent]}
      >
        {label}
      </Text>
    </View>
  );
}

/**
 * Chips share the row's width equally through `flex: 1`. They have a transparent border from the
 * start, so the gold one of `later` changes its colour and style without changing the chip's size.
 * The styles depend on the palette and are therefore built per theme.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    card: { gap: 10, ...stripesStyle(palette.surface, palette.stripe) },
    head: { gap: 4 },
    row: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: 8,
    },
    pill: {
      paddingHorizontal: 12,
      paddingVertical: 6,
      borderRadius: radii.pill,
      backgroundColor: brand.accent,
    },
    badge: { ...fonts.semibold, fontSize: 12.5, color: brand.onAccent },
    note: { color: palette.textMuted },
    chips: { flexDirection: 'row', gap: 6, marginTop: 2 },
    chip: {
      flex: 1,
      justifyContent: 'center',
      minHeight: 38,
      borderWidth: 1,
      borderColor: 'transparent',
      borderRadius: 14,
      backgroundColor: inkAlpha(palette, 0.07),
    },
    next: { backgroundColor: brand.accent },
    later: { borderStyle: 'dashed', borderColor: palette.gold },
    day: { ...fonts.medium, fontSize: 13, textAlign: 'center', color: inkAlpha(palette, 0.6) },
    passed: { color: inkAlpha(palette, 0.35) },
    onAccent: { color: brand.onAccent },
  }),
);
