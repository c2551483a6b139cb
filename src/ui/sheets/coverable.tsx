import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** Keeps TalkBack out of a view that something modal lies over: Android ignores `aria-modal`. */
export const coveredProps = (isCovered: boolean) =>
  ({
    importantForAccessibility: isCovered ? 'no-hide-descendants' : 'auto',
    // Else Android drops the plain view, and moves all its children when it has to bring it back.
    collapsable: false,
  }) as const;

export function Coverable({ isCovered, children }: { isCovered: boolean; children: ReactNode }) {
  return (
    <View style={styles.fill} {...coveredProps(isCovered)}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
