/*
 * Shows the phone number as typed so far behind a fixed +7, with an underscore for each digit
 * still to come. Both texts share one font size, fitted to the width that the box leaves.
 */
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { ru } from '@/i18n';
import { inkAlpha, themedStyles } from '@/ui/theme/theme';
import { CONTROL_TEXT_SCALE, fonts } from '@/ui/theme/tokens';
import { phoneMask } from '../digit-entry';
import { AUTH_SIDE, fitSize } from '../fit-title';

/**
 * Both this and GAP are used in the styles and in the sum for `room`, so the fitted width follows
 * the box when they change.
 */
const PADDING = 20;
const GAP = 10;

export function PhoneDisplay({ digits }: { digits: string }) {
  const styles = useStyles();
  const { width, fontScale } = useWindowDimensions();
  const mask = phoneMask(digits);
  // A window 360 wide leaves 360 - 2 * (20 + 20) - 10 = 270 points for +7 and the mask together.
  const room = width - 2 * (AUTH_SIDE + PADDING) - GAP;
  const size = { fontSize: fitSize(`+7${mask}`, room, fontScale, 25) };
  // The label drops the underscores: for "9123" the mask is "912 3__-__-__" and the label is given
  // "912 3--".
  return (
    <View
      accessible
      accessibilityLabel={ru.auth.phoneEntered(mask.replaceAll('_', ''))}
      style={styles.box}
    >
      <Text maxFontSizeMultiplier={CONTROL_TEXT_SCALE} style={[styles.country, size]}>
        +7
      </Text>
      <Text
        maxFontSizeMultiplier={CONTROL_TEXT_SCALE}
        numberOfLines={1}
        style={[styles.number, size, digits === '' && styles.empty]}
      >
        {mask}
      </Text>
    </View>
  );
}

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    box: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: GAP,
      paddingHorizontal: PADDING,
      paddingVertical: 16,
      borderRadius: 26,
      backgroundColor: palette.surface,
    },
    country: { ...fonts.medium, color: inkAlpha(palette, 0.45) },
    number: {
      ...fonts.semibold,
      letterSpacing: 0.75,
      fontVariant: ['tabular-nums'],
      color: palette.text,
    },
    empty: { color: inkAlpha(palette, 0.35) },
  }),
);
