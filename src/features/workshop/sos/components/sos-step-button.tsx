/*
 * Draws the button for one step of a call, with its fill and ink chosen by `tone` from the theme
 * in use. While `busy` is true, a spinner in the same ink takes the place of the title, and the
 * accessibility label keeps the name that the text no longer shows. `disabled` alone decides the
 * dimming and is handed on to the pressable, so a caller who wants a busy button blocked must set
 * both.
 */
import { ActivityIndicator, StyleSheet, Text } from 'react-native';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { type Palette, palettes } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/theme';
import { brand, CONTROL_TEXT_SCALE, fonts } from '@/ui/theme/tokens';
import type { SosStep } from '../staff-sos-views';

interface SosStepButtonProps {
  title: string;
  tone: SosStep['tone'];
  busy: boolean;
  disabled: boolean;
  onPress: () => void;
}

/**
 * The `26` after `danger` is a hex alpha, 38 of 255 or about 15 %, so this works only while
 * `danger` is written as six hex digits.
 */
const coloursOf = ({ success, danger }: Palette) => ({
  accept: { fill: '#0a84ff', ink: palettes.dark.text },
  onWay: { fill: brand.accent, ink: brand.onAccent },
  resolve: { fill: success, ink: brand.onAccent },
  falseAlarm: { fill: `${danger}26`, ink: danger },
});

export function SosStepButton({ title, tone, busy, disabled, onPress }: SosStepButtonProps) {
  const { fill, ink } = coloursOf(useTheme())[tone];
  return (
    <PressableScale
      onPress={onPress}
      disabled={disabled}
      accessibilityLabel={title}
      accessibilityState={{ busy }}
      style={[styles.button, { backgroundColor: fill }, disabled && styles.dimmed]}
    >
      {busy ? (
        <ActivityIndicator size="small" color={ink} />
      ) : (
        <Text maxFontSizeMultiplier={CONTROL_TEXT_SCALE} style={[styles.title, { color: ink }]}>
          {title}
        </Text>
      )}
    </PressableScale>
  );
}

const styles = StyleSheet.create({
  button: {
    flexGrow: 1,
    minWidth: 104,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderRadius: 18,
  },
  dimmed: { opacity: 0.45 },
  title: { ...fonts.semibold, fontSize: 14.5 },
});
