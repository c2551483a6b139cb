import { StyleSheet, Text } from 'react-native';
import { ru } from '@/i18n';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { brand, CONTROL_TEXT_SCALE, fonts, radii } from '@/ui/theme/tokens';

export function SosCallButton({ onPress }: { onPress: () => void }) {
  return (
    <PressableScale onPress={onPress} accessibilityLabel={ru.sos.call112} style={styles.button}>
      <Text maxFontSizeMultiplier={CONTROL_TEXT_SCALE} style={styles.title}>
        {ru.sos.call112}
      </Text>
    </PressableScale>
  );
}

const styles = StyleSheet.create({
  button: {
    height: 58,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radii.primaryButton,
    backgroundColor: brand.sos,
  },
  title: { ...fonts.semibold, fontSize: 17, color: brand.onSos },
});
