/*
 * Shows a phone number while it is being typed, with the country code apart from the masked
 * digits, and offers the whole to screen readers as one element.
 */
import { StyleSheet, Text, View } from 'react-native';
import { ru } from '@/i18n';
import { inkAlpha, themedStyles } from '@/ui/theme';
import { CONTROL_TEXT_SCALE, fonts } from '@/ui/tokens';
import { phoneMask } from '../digit-entry';

export function PhoneDisplay({ digits }: { digits: string }) {
  const styles = useStyles();
  // Underscores in the mask stay on the screen but are taken out of the spoken label.
  const mask = phoneMask(digits);
  return (
    <View
      accessible
      accessibilityLabel={ru.auth.phoneEntered(mask.replaceAll('_', ''))}
      style={styles.box}
    >
      <Text maxFontSizeMultiplier={CONTROL_TEXT_SCALE} style={styles.country}>
        +7
      </Text>
      <Text
        maxFontSizeMultiplier={CONTROL_TEXT_SCALE}
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[styles.number, digits === '' && styles.empty]}
      >
        {mask}
      </Text>
    </View>
  );
}

/**
 * Tabular figures share one width, so the number doesn't jitter as digits change. The empty style
 * follows number in the style array and overrides its colour alone.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    box: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 10,
      paddingHorizontal: 20,
      paddingVertical: 16,
      borderRadius: 26,
      backgroundColor: palette.surface,
    },
    country: { ...fonts.medium, fontSize: 25, color: inkAlpha(palette, 0.45) },
    number: {
      ...fonts.semibold,
      flexShrink: 1,
      fontSize: 25,
      letterSpacing: 0.75,
      fontVariant: ['tabular-nums'],
      color: palette.text,
    },
    empty: { color: inkAlpha(palette, 0.35) },
  }),
);
