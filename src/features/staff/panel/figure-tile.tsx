/*
 * Draws tiles of a figure, its label and an optional hint, and the wrapping grid they stand in,
 * with or without a heading. A tile asks for a little under half of the row, or for all of it when
 * the text is large or the figure is long.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/ui/display/cards';
import { SectionLabel } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { useLargeText } from '@/ui/display/use-large-text';
import { useTheme } from '@/ui/theme/theme';
import { radii } from '@/ui/theme/tokens';
import { tileLabel } from './tile-label';

interface FigureTileProps {
  value: string;
  label: string;
  /**
   * Null leaves the hint line out altogether.
   */
  hint: string | null;
  /** The value is a word for "no figure". */
  na?: boolean;
  /**
   * `danger` colours the figure as well as the border, unless `na` mutes it; `gold` changes the
   * border alone.
   */
  border?: 'gold' | 'danger';
  accessibilityLabel?: string;
  onPress?: () => void;
}

/** Seven digits and the sign fit half of a narrow phone. */
const HALF_FIGURE_MAX = '9 999 999 ₽'.length;

export function FigureTile({
  value,
  label,
  hint,
  na = false,
  border,
  accessibilityLabel = `${label}: ${value}`,
  onPress,
}: FigureTileProps) {
  const palette = useTheme();
  const alarm = border === 'danger' ? palette.danger : undefined;
  // The limit is 11 characters, so `10 000 000 ₽` with 12 takes the whole row. A word shown under
  // `na` is exempt, as it is set in smaller type. The hook stands first because `||` would skip it
  // behind a true length test, and hooks must run on every render.
  const isWide = useLargeText() || (!na && value.length > HALF_FIGURE_MAX);
  return (
    <Card
      accessibilityLabel={accessibilityLabel}
      onPress={onPress}
      style={[
        styles.tile,
        isWide && styles.wide,
        { borderColor: border ? palette[border] : 'transparent' },
      ]}
    >
      <AppText
        variant="number"
        color={na ? palette.textMuted : alarm}
        style={na ? styles.word : styles.figure}
      >
        {value}
      </AppText>
      <AppText style={styles.label}>{tileLabel(label, onPress !== undefined)}</AppText>
      {hint !== null && (
        <AppText variant="hint" style={styles.hint}>
          {hint}
        </AppText>
      )}
    </Card>
  );
}

/** Two tiles to a row while they fit. */
export function TileGrid({ children }: { children: ReactNode }) {
  return <View style={styles.grid}>{children}</View>;
}

export function TileGroup({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View>
      <SectionLabel style={styles.heading}>{title}</SectionLabel>
      <TileGrid>{children}</TileGrid>
    </View>
  );
}

/**
 * Two tiles of 45% and the gap fit a row while a third wraps; `flexGrow` then fills what is left,
 * so a lone last tile spreads over its row. The border is 1 wide even when transparent, so
 * colouring it does not shift the content.
 */
const styles = StyleSheet.create({
  heading: { marginTop: 10 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  tile: {
    flexGrow: 1,
    flexBasis: '45%',
    gap: 2,
    padding: 13,
    borderRadius: radii.l,
    borderWidth: 1,
  },
  wide: { flexBasis: '100%' },
  figure: { fontSize: 22, lineHeight: 28 },
  word: { fontSize: 15, lineHeight: 20, paddingVertical: 4, letterSpacing: 0 },
  label: { fontSize: 14, lineHeight: 18 },
  hint: { fontSize: 12, lineHeight: 16 },
});
