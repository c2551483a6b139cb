/*
 * Draws a pressable card with an optional icon, a title, an optional hint and a chevron. It does
 * no navigation of its own: the caller decides in `onPress` whether a screen or a document opens.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChevronIcon } from '@/ui/controls/chevron-icon';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { useTheme } from '@/ui/theme/theme';
import { fonts } from '@/ui/theme/tokens';

export interface LinkCardProps {
  title: string;
  /**
   * Left out, it takes no line at all; an empty string would still render an empty one, since only
   * undefined is checked.
   */
  hint?: string;
  icon?: ReactNode;
  /** The title, unless this says it better. */
  accessibilityLabel?: string;
  onPress: () => void;
}

/** A card that leads to another page. */
export function LinkCard({ title, hint, icon, accessibilityLabel, onPress }: LinkCardProps) {
  // The chevron takes its colour from the theme, so it follows a change of theme.
  const { textMuted } = useTheme();
  return (
    <Card accessibilityLabel={accessibilityLabel ?? title} onPress={onPress} style={styles.card}>
      {icon}
      <View style={styles.texts}>
        <AppText style={fonts.semibold}>{title}</AppText>
        {hint !== undefined && <AppText variant="hint">{hint}</AppText>}
      </View>
      <ChevronIcon to="right" color={textMuted} />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 2 },
});
