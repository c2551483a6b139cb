/*
 * Draws a radio group whose cells wrap onto several rows, two to a row unless a cell is wide. It
 * keeps no selection of its own: a press reports the key, and the highlight moves once the parent
 * passes that key back as the value. Cell widths come from flex basis and growth, so no screen
 * width is measured.
 */
import { StyleSheet, Text, View } from 'react-native';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { textEm } from '@/ui/display/text-width';
import { useLargeText } from '@/ui/display/use-large-text';
import { themedStyles } from '@/ui/theme/theme';
import { brand, CONTROL_TEXT_SCALE, fonts, GLOSS, radii } from '@/ui/theme/tokens';

interface WrapSegmentsProps<Key extends string> {
  /** A wide one takes a row of its own. */
  options: readonly { key: Key; label: string; wide?: boolean }[];
  /**
   * With null, or a key that isn't among the options, no cell is marked.
   */
  value: Key | null;
  onChange: (key: Key) => void;
  label: string;
}

/** In font sizes: half of a small phone's row, under large text. */
const HALF_LABEL_MAX = 8;

/** A segmented control for more options than one row holds. */
export function WrapSegments<Key extends string>({
  options,
  value,
  onChange,
  label,
}: WrapSegmentsProps<Key>) {
  const styles = useStyles();
  // Read once for the whole group, as it decides below whether long labels need full rows.
  const isLarge = useLargeText();
  return (
    <View accessibilityRole="radiogroup" accessibilityLabel={label} style={styles.track}>
      {options.map((option) => {
        const selected = option.key === value;
        // A label estimated at 9 em gets its own row under large text but stays in half a row
        // otherwise; one of exactly 8 em stays in half. An option marked wide skips the measuring.
        const isWide = option.wide || (isLarge && textEm(option.label) > HALF_LABEL_MAX);
        return (
          <PressableScale
            key={option.key}
            onPress={() => onChange(option.key)}
            scaleTo={0.97}
            accessibilityRole="radio"
            accessibilityLabel={option.label}
            accessibilityState={{ selected }}
            aria-checked={selected}
            style={[styles.cell, isWide && styles.wide, selected && styles.selected]}
          >
            <Text
              numberOfLines={1}
              adjustsFontSizeToFit
              maxFontSizeMultiplier={CONTROL_TEXT_SCALE}
              style={[styles.label, selected && styles.onAccent]}
            >
              {option.label}
            </Text>
          </PressableScale>
        );
      })}
    </View>
  );
}

/**
 * Two cells of 45% fit in a row with the gap between them, while two of 50% would overflow and
 * wrap. A third doesn't fit, and flexGrow then stretches the cells over what is left, so a lone
 * last cell fills its row. The wide style follows the cell style in the array, so its 100% basis
 * wins.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    track: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      gap: 2,
      padding: 4,
      borderRadius: radii.l,
      backgroundColor: palette.surface2,
      boxShadow: palette.shadowInset,
    },
    cell: {
      flexGrow: 1,
      flexBasis: '45%',
      minHeight: 44,
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: 4,
      borderRadius: 20,
    },
    wide: { flexBasis: '100%' },
    selected: { backgroundColor: brand.accent, boxShadow: brand.shadowClay, ...GLOSS },
    label: { ...fonts.semibold, fontSize: 13.5, color: palette.textMuted },
    onAccent: { color: brand.onAccent },
  }),
);
