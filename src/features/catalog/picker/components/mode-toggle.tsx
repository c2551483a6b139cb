/*
 * Offers the two views of a card as a pill with one highlighted cell. It holds no state: a press
 * only reports the mode, and the highlight moves once the parent passes the new `mode` back.
 */
import { StyleSheet, Text, View } from 'react-native';
import { ru } from '@/i18n';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { inkAlpha, themedStyles } from '@/ui/theme/theme';
import { brand, CONTROL_TEXT_SCALE, fonts, radii } from '@/ui/theme/tokens';

export type CardMode = 'photo' | '3d';

/**
 * `as const` keeps the keys literal, which lets `onMode(key)` accept them as a `CardMode`.
 */
const MODES = [
  { key: 'photo', label: ru.orders.modePhoto },
  { key: '3d', label: ru.orders.mode3d },
] as const;

interface ModeToggleProps {
  mode: CardMode;
  onMode: (mode: CardMode) => void;
}

/**
 * A press on the selected cell is reported too, so `onMode` has to bear being called with the
 * current mode.
 */
export function ModeToggle({ mode, onMode }: ModeToggleProps) {
  const styles = useStyles();
  return (
    <View style={styles.pill}>
      {MODES.map(({ key, label }) => {
        const selected = key === mode;
        return (
          <PressableScale
            key={key}
            onPress={() => onMode(key)}
            hitSlop={{ top: 8, bottom: 8 }}
            accessibilityLabel={label}
            accessibilityState={{ selected }}
            style={[layout.cell, selected && layout.selected]}
          >
            <Text
              maxFontSizeMultiplier={CONTROL_TEXT_SCALE}
              style={[styles.label, selected && layout.onAccent]}
            >
              {label}
            </Text>
          </PressableScale>
        );
      })}
    </View>
  );
}

/**
 * The touch area is widened above and below only, since the other cell adjoins at the side. The
 * selected colours come from the brand, not the palette, and need no themed sheet.
 */
const layout = StyleSheet.create({
  cell: {
    minHeight: 32,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: radii.pill,
  },
  selected: { backgroundColor: brand.accent },
  onAccent: { color: brand.onAccent },
});

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    pill: {
      flexDirection: 'row',
      padding: 3,
      borderRadius: radii.pill,
      backgroundColor: inkAlpha(palette, 0.08),
    },
    label: { ...fonts.semibold, fontSize: 13, color: palette.text },
  }),
);
