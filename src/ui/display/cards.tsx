/*
 * Surfaces that hold other content: raised and pressable cards, a sunken inset, and a striped
 * background. Each surface also tells its content through InCard which fill lies behind it. The
 * nearest surface decides, so content of an inset within a card reads false.
 */
import { createContext, type ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { backgroundImage } from '@/platform/background-image/background-image';

import { themedStyles } from '../theme/theme';
import { radii } from '../theme/tokens';

interface SurfaceProps {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

export interface CardProps extends SurfaceProps {
  onPress?: () => void;
  accessibilityLabel?: string;
}

/** Whether this lies in a card: what has the card's own fill can't be seen there. */
export const InCard = createContext(false);

/**
 * Without onPress it is a plain View, so that screen readers don't announce a button that does
 * nothing. With it the pressed look comes last and overrides an opacity or transform in the
 * caller's style.
 */
export function Card({ children, style, onPress, accessibilityLabel }: CardProps) {
  const styles = useStyles();
  if (onPress === undefined) {
    return (
      <View style={[styles.card, style]} accessibilityLabel={accessibilityLabel}>
        <InCard value>{children}</InCard>
      </View>
    );
  }
  return (
    <Pressable
      onPress={onPress}
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      style={({ pressed }) => [styles.card, style, pressed && styles.pressed]}
    >
      <InCard value>{children}</InCard>
    </Pressable>
  );
}

export function Raised({ children, style }: SurfaceProps) {
  return (
    <View style={[useStyles().raised, style]}>
      <InCard value>{children}</InCard>
    </View>
  );
}

/**
 * Resets InCard, since its fill is surface2 and not the surface of a card: what would vanish on a
 * card can be seen here.
 */
export function Inset({ children, style }: SurfaceProps) {
  return (
    <View style={[useStyles().inset, style]}>
      <InCard value={false}>{children}</InCard>
    </View>
  );
}

/**
 * Tied to the tile below: at 115 degrees a tile of 28.7 by 61.5 has a gradient line of about 52,
 * which is four stripes of 13. Another width needs another tile, or seams appear.
 */
const STRIPE = 13;
/** Two pairs of stripes at 115 degrees close up seamlessly in a tile of this size. */
const STRIPES_TILE = '28.7px 61.5px';

/**
 * Each colour is given twice, at its start and its end, which makes hard edges instead of blends:
 * background from 0 to 13px, stripe from 13 to 26px, and so on up to 52px.
 */
export function stripesStyle(background: string, stripe: string): ViewStyle {
  const bands = [background, stripe, background, stripe].map(
    (color, index) => `${color} ${index * STRIPE}px, ${color} ${(index + 1) * STRIPE}px`,
  );
  return {
    backgroundColor: background,
    ...backgroundImage(`linear-gradient(115deg, ${bands.join(', ')})`, STRIPES_TILE),
  };
}

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    card: {
      padding: 18,
      borderRadius: radii.card,
      backgroundColor: palette.surface,
      boxShadow: palette.shadowCard,
    },
    pressed: { opacity: 0.92, transform: [{ scale: 0.985 }] },
    raised: {
      borderRadius: radii.l,
      backgroundColor: palette.surface,
      boxShadow: palette.shadowRaised,
    },
    inset: {
      borderRadius: radii.l,
      backgroundColor: palette.surface2,
      boxShadow: palette.shadowInset,
    },
  }),
);
