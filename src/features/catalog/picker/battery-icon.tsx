/*
 * Draws a battery out of plain views: a bordered body with equal cells that light up from the
 * left, and a small cap after it. Unlit cells keep their place, so the outline is the same at any
 * charge.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { themedStyles } from '@/ui/theme/theme';
import { brand } from '@/ui/theme/tokens';

/**
 * Each value is both key and threshold: with `cells` at 2, cells 0 and 1 are lit; 0 lights none, 3
 * or more lights all.
 */
const CELLS = [0, 1, 2];

/** A battery with so many of its three cells lit. */
export const BatteryIcon = memo(function BatteryIcon({ cells }: { cells: number }) {
  const styles = useStyles();
  return (
    <View style={layout.row}>
      <View style={styles.body}>
        {CELLS.map((cell) => (
          <View key={cell} style={[layout.cell, cell < cells && layout.lit]} />
        ))}
      </View>
      <View style={styles.cap} />
    </View>
  );
});

const layout = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 1 },
  cell: { flex: 1, borderRadius: 1.5 },
  lit: { backgroundColor: brand.accent },
});

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    body: {
      flexDirection: 'row',
      gap: 1.5,
      width: 26,
      height: 14,
      padding: 2,
      borderRadius: 4,
      borderWidth: 1.3,
      borderColor: palette.textMuted,
    },
    cap: { width: 2, height: 6, borderRadius: 1, backgroundColor: palette.textMuted },
  }),
);
