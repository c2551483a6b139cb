import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useLargeText } from './use-large-text';

/** A title with its badge beside it, or under it where the title's words would be left no room. */
export function BadgedTitle({ badge, children }: { badge: ReactNode; children: ReactNode }) {
  return (
    <View style={styles.line}>
      <View style={useLargeText() ? styles.whole : styles.most}>{children}</View>
      {badge}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 10, rowGap: 4 },
  most: { flexGrow: 1, flexBasis: '60%' },
  whole: { flexBasis: '100%' },
});
