/*
 * Draws the round SOS mark with all its measures taken from one size: 84 gives a radius of 42 and
 * letters of about 24. System font scaling is held at 1, or enlarged letters could outgrow the
 * circle.
 */
import { StyleSheet, Text, View } from 'react-native';
import { ru } from '@/i18n';
import { brand, fonts } from '@/ui/theme/tokens';

export function SosBadge({ size }: { size: number }) {
  return (
    <View style={[styles.circle, { width: size, height: size, borderRadius: size / 2 }]}>
      <Text maxFontSizeMultiplier={1} style={[styles.text, { fontSize: size * 0.29 }]}>
        {ru.sos.button}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center', backgroundColor: brand.sos },
  text: { ...fonts.bold, letterSpacing: 0.4, color: brand.onSos },
});
