/*
 * Gives the gallery its common layout: a titled section, captioned samples inside it and a
 * wrapping row for small items. Spacing comes from gaps in the shared styles, so children need no
 * margins of their own: 16 between samples, 8 inside a sample, 12 within a row.
 */
import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppText, SectionLabel } from '@/ui/kit';

export function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View>
      <SectionLabel>{title}</SectionLabel>
      <View style={styles.stack}>{children}</View>
    </View>
  );
}

/** One component or state with its name in the code. */
export function Sample({ name, children }: { name: string; children: ReactNode }) {
  return (
    <View style={styles.sample}>
      <AppText variant="hint">{name}</AppText>
      {children}
    </View>
  );
}

export function Row({ children }: { children: ReactNode }) {
  return <View style={styles.row}>{children}</View>;
}

const styles = StyleSheet.create({
  stack: { gap: 16 },
  sample: { gap: 8 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
});
