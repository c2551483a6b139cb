import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** Picks side by side, on as many lines as they need. */
export function PickRow({ children }: { children: ReactNode }) {
  return <View style={styles.row}>{children}</View>;
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } });
