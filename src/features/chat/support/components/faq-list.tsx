/*
 * Lists FAQ questions as cards that unfold their answer on a press. The id of the open card is the
 * sole state, so opening one closes another without extra work.
 */
import type { FaqItem } from '@tavo/contract/schemas/support';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { inkAlpha, useTheme } from '@/ui/theme/theme';
import { fonts } from '@/ui/theme/tokens';
import { Glyph } from '../../conversation/glyph';

/** One answer is open at a time. */
export function FaqList({ items }: { items: readonly FaqItem[] }) {
  const palette = useTheme();
  // Null when all are closed. An id and not an index, so the same question stays open if the list
  // is reordered, and none is open if it disappears.
  const [openId, setOpenId] = useState<string | null>(null);

  // Returns the array of cards without a wrapper, so spacing comes from each card's own margin. An
  // empty list draws nothing.
  return items.map(({ id, question, answer }) => {
    const isOpen = id === openId;
    return (
      <Card
        key={id}
        // An open card is read out whole: a label would hide its answer.
        accessibilityLabel={isOpen ? undefined : question}
        onPress={() => setOpenId(isOpen ? null : id)}
        style={styles.card}
      >
        <View style={styles.line}>
          <AppText style={styles.question}>{question}</AppText>
          <View style={isOpen && styles.turned}>
            <Glyph name="expand" color={inkAlpha(palette, 0.5)} />
          </View>
        </View>
        {isOpen && <AppText color={inkAlpha(palette, 0.75)}>{answer}</AppText>}
      </Card>
    );
  });
}

const styles = StyleSheet.create({
  card: { gap: 10, marginBottom: 10, paddingVertical: 15, borderRadius: 22 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  question: { ...fonts.semibold, flex: 1 },
  turned: { transform: [{ rotate: '180deg' }] },
});
