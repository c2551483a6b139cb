/*
 * Provides the frame for a section of the client card, a thin rule with a title and content below,
 * and a plain list of hint lines to put inside it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SectionLabel } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { themedStyles } from '@/ui/theme/theme';

export function CardSection({ title, children }: { title: string; children: ReactNode }) {
  const styles = useStyles();
  return (
    <View style={styles.section}>
      <SectionLabel style={styles.label}>{title}</SectionLabel>
      {children}
    </View>
  );
}

/**
 * The index serves as key because the lines are bare strings and two of them may be equal. That
 * suits rows without state of their own.
 */
export function HintLines({ lines }: { lines: readonly string[] }) {
  return (
    <View style={useStyles().lines}>
      {lines.map((line, index) => (
        <AppText key={index} variant="hint">
          {line}
        </AppText>
      ))}
    </View>
  );
}

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    section: {
      marginTop: 16,
      borderTopWidth: StyleSheet.hairlineWidth,
      borderTopColor: palette.border,
    },
    label: { marginTop: 14, marginBottom: 8, marginLeft: 0 },
    lines: { gap: 8 },
  }),
);
