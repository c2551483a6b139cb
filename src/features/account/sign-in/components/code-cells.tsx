/*
 * Draws the code as a row of cells that fill from the left, each new digit zooming in on native
 * platforms. To a screen reader the row is a single element whose label is built from the number
 * of digits entered and the code's length, not from the digits themselves.
 */
import { StyleSheet, View } from 'react-native';
import Animated, { ZoomIn } from 'react-native-reanimated';
import { ru } from '@/i18n';
import { nativeOnly, reduceMotion } from '@/ui/motion/motion';
import { themedStyles } from '@/ui/theme/theme';
import { brand, CONTROL_TEXT_SCALE, fonts } from '@/ui/theme/tokens';
import { CODE_LENGTH } from '../digit-entry';

/**
 * The places 0 to 3 serve as keys, so a cell stays mounted while its digit comes and goes. When
 * "1" becomes "12", only the text in place 1 is new and plays its entrance; the digit in place 0
 * stays still.
 */
const PLACES = Array.from({ length: CODE_LENGTH }, (_, place) => place);

export function CodeCells({ code }: { code: string }) {
  const styles = useStyles();
  return (
    <View
      accessible
      accessibilityLabel={ru.auth.codeEntered(code.length, CODE_LENGTH)}
      style={styles.row}
    >
      {PLACES.map((place) => (
        <View key={place} style={[styles.cell, place < code.length && styles.filled]}>
          {place < code.length && (
            <Animated.Text
              entering={nativeOnly(ZoomIn.duration(160).reduceMotion(reduceMotion()))}
              maxFontSizeMultiplier={CONTROL_TEXT_SCALE}
              style={styles.digit}
            >
              {code[place]}
            </Animated.Text>
          )}
        </View>
      ))}
    </View>
  );
}

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    row: { flexDirection: 'row', gap: 10 },
    cell: {
      flex: 1,
      height: 64,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 22,
      backgroundColor: palette.surface,
    },
    filled: { backgroundColor: brand.accent },
    digit: {
      ...fonts.semibold,
      fontSize: 28,
      fontVariant: ['tabular-nums'],
      color: brand.onAccent,
    },
  }),
);
