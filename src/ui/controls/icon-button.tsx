/*
 * Draws a round icon holder that is a button only when it has something to do. Both forms share
 * one circle style; the pressable one goes through `PressableScale`.
 */
import { type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { inkAlpha, themedStyles } from '../theme/theme';
import { brand } from '../theme/tokens';
import { PressableScale } from './pressable-scale';

export interface IconButtonProps {
  children?: ReactNode;
  onPress?: () => void;
  tone?: 'dim' | 'accent' | 'surface';
  size?: number;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

/** A comfortable target for a thumb, however small the circle is drawn. */
const MIN_TARGET = 48;

export function IconButton({
  children,
  onPress,
  tone = 'dim',
  size = 40,
  accessibilityLabel,
  style,
}: IconButtonProps) {
  const styles = useStyles();
  // The caller's `style` comes last and can override the size and tone, but the touch margin below
  // still follows `size`.
  const circle = [
    styles.circle,
    { width: size, height: size, borderRadius: size / 2 },
    styles[tone],
    style,
  ];
  // Without a handler a plain view is drawn, so no button role is announced.
  if (onPress === undefined) {
    return (
      <View style={circle} accessibilityLabel={accessibilityLabel}>
        {children}
      </View>
    );
  }
  // The slop fills up what the circle lacks: at size 40 it adds 4 on each side to reach 48, and
  // from 48 upwards it is 0.
  return (
    <PressableScale
      onPress={onPress}
      scaleTo={0.94}
      hitSlop={Math.max(0, (MIN_TARGET - size) / 2)}
      accessibilityLabel={accessibilityLabel}
      style={circle}
    >
      {children}
    </PressableScale>
  );
}

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    circle: { alignItems: 'center', justifyContent: 'center' },
    accent: { backgroundColor: brand.accent },
    surface: { backgroundColor: palette.surface },
    dim: { backgroundColor: inkAlpha(palette, 0.08) },
  }),
);
