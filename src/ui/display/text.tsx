import { keepSumsWhole } from '@tavo/domain/money';
import { type ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';

import { inkAlpha, themedStyles } from '../theme/theme';
import { fonts } from '../theme/tokens';

export type TextVariant =
  'title' | 'heading' | 'cardTitle' | 'body' | 'hint' | 'eyebrow' | 'number';

export interface AppTextProps {
  variant?: TextVariant;
  color?: string;
  style?: StyleProp<TextStyle>;
  numberOfLines?: number;
  /** How far the system's text size applies; the variant says by itself. */
  largestScale?: number;
  children?: ReactNode;
}

const headers: ReadonlySet<TextVariant> = new Set(['title', 'heading', 'cardTitle']);

/** Grown any further, a long word no longer fits on a phone's line and breaks in the middle. */
const LARGEST_SCALE: Partial<Record<TextVariant, number>> = { title: 1.4, heading: 1.6 };

export function AppText({
  variant = 'body',
  color,
  style,
  numberOfLines,
  largestScale = LARGEST_SCALE[variant],
  children,
}: AppTextProps) {
  const styles = useStyles();
  return (
    <Text
      accessibilityRole={headers.has(variant) ? 'header' : undefined}
      numberOfLines={numberOfLines}
      maxFontSizeMultiplier={largestScale}
      style={[styles[variant], color !== undefined && { color }, style]}
    >
      {typeof children === 'string' ? keepSumsWhole(children) : children}
    </Text>
  );
}

const useStyles = themedStyles((palette) => {
  const faint = inkAlpha(palette, 0.5);
  return StyleSheet.create<Record<TextVariant, TextStyle>>({
    title: {
      ...fonts.semibold,
      fontSize: 33,
      lineHeight: 35,
      letterSpacing: -0.66,
      color: palette.text,
      // Android cuts off what hangs below lines as tight as these, such as the end of a "у".
      paddingBottom: 3,
      marginBottom: -3,
    },
    heading: {
      ...fonts.semibold,
      fontSize: 25,
      lineHeight: 29,
      letterSpacing: -0.4,
      color: palette.text,
    },
    cardTitle: {
      ...fonts.semibold,
      fontSize: 19,
      lineHeight: 23,
      letterSpacing: -0.38,
      color: palette.text,
    },
    body: { ...fonts.regular, fontSize: 15.5, lineHeight: 21, color: palette.text },
    hint: { ...fonts.regular, fontSize: 13.5, lineHeight: 19.5, color: faint },
    eyebrow: {
      ...fonts.semibold,
      fontSize: 13,
      letterSpacing: 0.78,
      textTransform: 'uppercase',
      color: faint,
    },
    number: {
      ...fonts.semibold,
      fontSize: 26,
      letterSpacing: -0.52,
      fontVariant: ['tabular-nums'],
      color: palette.text,
    },
  });
});
