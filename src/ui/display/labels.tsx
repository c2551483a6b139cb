/*
 * Small labelling pieces: a table of labels with values, toned badges, section headings and a dot.
 * The table asks once whether text is large and passes the answer to its lines, which then either
 * keep label and value side by side or let the value wrap below. All themed looks come from one
 * useStyles, which adds a record of badge styles by tone to the common sheet.
 */
import { memo, type ReactNode } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { inkAlpha, themedStyles } from '../theme/theme';
import { brand, fonts } from '../theme/tokens';
import { useLargeText } from './use-large-text';

export interface InfoRow {
  label: string;
  value: string;
  strong?: boolean;
}

export interface InfoTableProps {
  rows: readonly InfoRow[];
  style?: StyleProp<ViewStyle>;
}

/**
 * The index is part of the key, so two rows may bear the same label. Every row but the first gets
 * a rule above it, which leaves none at the table's outer edges.
 */
export function InfoTable({ rows, style }: InfoTableProps) {
  const styles = useStyles();
  const stacks = useLargeText();
  return (
    <View style={[styles.table, style]}>
      {rows.map((row, index) => (
        <InfoLine key={`${index} ${row.label}`} {...row} ruled={index > 0} stacks={stacks} />
      ))}
    </View>
  );
}

interface InfoLineProps extends InfoRow {
  ruled: boolean;
  /** A value that doesn't fit beside its label goes below it. */
  stacks: boolean;
}

/**
 * Memoised with the row spread into plain strings and booleans: a line is skipped when these are
 * equal, even if the parent builds new row objects each time.
 */
const InfoLine = memo(function InfoLine({
  label,
  value,
  strong = false,
  ruled,
  stacks,
}: InfoLineProps) {
  const styles = useStyles();
  // Side by side, the label keeps its width up to 65% of the row and the value shrinks and wraps
  // in the rest. When stacking, the label loses that limit and the row may wrap; the value grows
  // to fill its line, so its text stays at the right edge.
  return (
    <View style={[styles.row, ruled && styles.ruled, stacks && styles.stacking]}>
      <Text style={[styles.label, !stacks && styles.beside, strong && styles.strong]}>{label}</Text>
      <Text style={[styles.value, strong && styles.strong]}>{value}</Text>
    </View>
  );
});

export type BadgeTone = 'gold' | 'success' | 'accent' | 'danger' | 'muted';

export interface StatusBadgeProps {
  tone: BadgeTone;
  children?: ReactNode;
}

export function StatusBadge({ tone, children }: StatusBadgeProps) {
  const styles = useStyles();
  const { badge, text } = styles.tones[tone];
  return (
    <View style={badge}>
      <Text style={text}>{children}</Text>
    </View>
  );
}

export interface SectionLabelProps {
  children?: ReactNode;
  style?: StyleProp<TextStyle>;
}

export function SectionLabel({ children, style }: SectionLabelProps) {
  return (
    <Text accessibilityRole="header" style={[useStyles().section, style]}>
      {children}
    </Text>
  );
}

export function AccentDot({ size = 8 }: { size?: number }) {
  return (
    <View
      style={{ width: size, height: size, borderRadius: size / 2, backgroundColor: brand.accent }}
    />
  );
}

const useStyles = themedStyles((palette) => {
  // The default fill is the text's colour with the hex alpha 29 appended, 41 of 255 or about 16%.
  // That works for colours written as six hex digits; for a colour in another form pass the
  // background too, as muted does.
  const toned = (color: string, backgroundColor = `${color}29`) =>
    StyleSheet.create({
      badge: {
        alignSelf: 'flex-start',
        borderRadius: 14,
        paddingHorizontal: 10,
        paddingVertical: 5,
        backgroundColor,
      },
      text: { ...fonts.semibold, fontSize: 12, color },
    });
  // Typed as a full Record, so a new BadgeTone doesn't compile until it has its colours here.
  const tones: Record<BadgeTone, ReturnType<typeof toned>> = {
    gold: toned(palette.gold),
    success: toned(palette.success),
    accent: toned(palette.accentInk),
    danger: toned(palette.danger),
    muted: toned(inkAlpha(palette, 0.6), inkAlpha(palette, 0.08)),
  };
  const sheet = StyleSheet.create({
    table: { borderRadius: 18, backgroundColor: inkAlpha(palette, 0.05), paddingHorizontal: 16 },
    row: {
      flexDirection: 'row',
      justifyContent: 'space-between',
      alignItems: 'baseline',
      columnGap: 14,
      paddingVertical: 12,
    },
    stacking: { flexWrap: 'wrap' },
    ruled: { borderTopWidth: 1, borderTopColor: inkAlpha(palette, 0.07) },
    label: {
      ...fonts.regular,
      fontSize: 14,
      color: inkAlpha(palette, 0.55),
    },
    beside: { flexShrink: 0, maxWidth: '65%' },
    value: {
      ...fonts.medium,
      fontSize: 14,
      fontVariant: ['tabular-nums'],
      color: palette.text,
      textAlign: 'right',
      flexGrow: 1,
      flexShrink: 1,
      minWidth: 0,
    },
    strong: { ...fonts.bold, fontSize: 15, color: palette.text },
    section: {
      ...fonts.semibold,
      fontSize: 13,
      letterSpacing: 0.78,
      textTransform: 'uppercase',
      color: inkAlpha(palette, 0.5),
      marginTop: 22,
      marginBottom: 10,
      marginLeft: 4,
    },
  });
  return { ...sheet, tones };
});
