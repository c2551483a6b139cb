import { StyleSheet, Text } from 'react-native';
import { ru } from '@/i18n';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { brand, CONTROL_TEXT_SCALE, fonts, radii } from '@/ui/theme/tokens';

/** For the lesser buttons of the countdown. */
export const SHADE_ON_RED = 'rgba(0,0,0,0.24)';

interface ActionButtonProps {
  title: string;
  ground: string;
  ink: string;
  onPress: () => void;
}

/** Large, for a hand that shakes. It takes an equal share of its row. */
export function SosActionButton({ title, ground, ink, onPress }: ActionButtonProps) {
  return (
    <PressableScale
      onPress={onPress}
      accessibilityLabel={title}
      style={[styles.button, { backgroundColor: ground }]}
    >
      <Text maxFontSizeMultiplier={CONTROL_TEXT_SCALE} style={[styles.title, { color: ink }]}>
        {title}
      </Text>
    </PressableScale>
  );
}

/** `onRed` stands out from the countdown's ground. */
export function SosCallButton({
  onPress,
  onRed = false,
}: {
  onPress: () => void;
  onRed?: boolean;
}) {
  return (
    <SosActionButton
      title={ru.sos.call112}
      ground={onRed ? brand.onSos : brand.sos}
      ink={onRed ? brand.sos : brand.onSos}
      onPress={onPress}
    />
  );
}

const styles = StyleSheet.create({
  button: {
    flex: 1,
    height: 58,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 8,
    borderRadius: radii.primaryButton,
  },
  title: { ...fonts.semibold, fontSize: 16, textAlign: 'center' },
});
