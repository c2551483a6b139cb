/*
 * Puts a small heading above a control and names the group after it, so assistive technology can
 * tell what the choices inside belong to.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/display/text';

export function SheetField({ label, children }: { label: string; children: ReactNode }) {
  return (
    <View role="group" aria-label={label} style={styles.field}>
      <AppText variant="eyebrow">{label}</AppText>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ field: { gap: 8 } });
