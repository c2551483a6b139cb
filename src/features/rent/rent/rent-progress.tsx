/*
 * Draws the passed share of a rent as two nested pills: a faint full-width track that carries the
 * progressbar role and values for screen readers, and a fill inside it that is `pct` percent wide.
 */
import { StyleSheet, View } from 'react-native';
import { inkAlpha, useTheme } from '@/ui/theme/theme';
import { brand, radii } from '@/ui/theme/tokens';

interface RentProgressProps {
  /** 0 to 100. */
  pct: number;
  overdue: boolean;
  label: string;
}

/** How much of a rent has passed. */
export function RentProgress({ pct, overdue, label }: RentProgressProps) {
  const backgroundColor = overdue ? brand.overdue : brand.accent;
  return (
    <View
      accessible
      role="progressbar"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={pct}
      style={[styles.bar, { backgroundColor: inkAlpha(useTheme(), 0.1) }]}
    >
      <View style={[styles.bar, { width: `${pct}%`, backgroundColor }]} />
    </View>
  );
}

/**
 * Track and fill share this style, so their height and rounded ends match at any width.
 */
const styles = StyleSheet.create({ bar: { height: 8, borderRadius: radii.pill } });
