/*
 * Draws a row that is a switch as a whole: a title, a line under it, an optional block on the left
 * and a toggle mark on the right. It is controlled: a press reports the opposite of `value`, and
 * the row looks different only when the owner passes the new value back.
 */
import { type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { ToggleMark } from '@/ui/controls/selection';
import { themedStyles } from '@/ui/theme/theme';
import { fonts, radii } from '@/ui/theme/tokens';

interface SwitchRowProps {
  title: string;
  /**
   * Rendered inside a `Text`, so strings and nested `Text` flow together and take over its font.
   */
  sub: ReactNode;
  value: boolean;
  onChange: (value: boolean) => void;
  /**
   * Null or undefined leaves out the column with its width of 30; an empty string would still make
   * one.
   */
  left?: ReactNode;
  /**
   * Lowers the least height from 72 to 64 and the vertical padding from 12 to 9; taller content
   * still stretches the row.
   */
  compact?: boolean;
}

export function SwitchRow({ title, sub, value, onChange, left, compact = false }: SwitchRowProps) {
  const styles = useStyles();
  return (
    <PressableScale
      onPress={() => onChange(!value)}
      scaleTo={0.985}
      accessibilityRole="switch"
      accessibilityLabel={title}
      accessibilityState={{ checked: value }}
      style={[styles.row, compact && styles.compact]}
    >
      {left != null && <View style={styles.left}>{left}</View>}
      <View style={styles.texts}>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.sub}>{sub}</Text>
      </View>
      <ToggleMark value={value} />
    </PressableScale>
  );
}

/**
 * `texts` takes the width that is left, which keeps the toggle mark at the right edge and makes
 * long texts wrap.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      minHeight: 72,
      paddingHorizontal: 16,
      paddingVertical: 12,
      borderRadius: radii.l,
      backgroundColor: palette.surface,
      boxShadow: palette.shadowRaised,
    },
    compact: { minHeight: 64, paddingVertical: 9 },
    left: { width: 30, alignItems: 'center', gap: 4 },
    texts: { flex: 1, gap: 2 },
    title: { ...fonts.semibold, fontSize: 15.5, color: palette.text },
    sub: { ...fonts.regular, fontSize: 13.5, lineHeight: 18, color: palette.textMuted },
  }),
);
