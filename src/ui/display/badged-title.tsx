import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppText, type AppTextProps } from './text';
import { textEm } from './text-width';
import { useLargeText } from './use-large-text';

interface BadgedTitleProps extends Pick<AppTextProps, 'variant' | 'style'> {
  title: string;
  badge: ReactNode;
}

/** In font sizes, as `textEm` has it. No badge fits beside such a word on a small phone. */
const LONG_WORD = 11;
/** Grown any further, such a word would break in the middle even on a line of its own. */
const LONG_WORD_SCALE = 1.35;

/** A title with its badge beside it, or under it where the title's words would be left no room. */
export function BadgedTitle({ title, badge, ...text }: BadgedTitleProps) {
  const hasLongWord = title.split(/[\s-]/).some((word) => textEm(word) > LONG_WORD);
  const needsLine = useLargeText() || hasLongWord;
  return (
    <View style={styles.line}>
      <View style={needsLine ? styles.whole : styles.most}>
        <AppText largestScale={hasLongWord ? LONG_WORD_SCALE : undefined} {...text}>
          {title}
        </AppText>
      </View>
      {badge}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 10, rowGap: 4 },
  most: { flexGrow: 1, flexBasis: '60%' },
  whole: { flexBasis: '100%' },
});
