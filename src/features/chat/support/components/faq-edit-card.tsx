/*
 * One question of the FAQ as its editor sees it: the text, with the answer cut to three lines, and
 * buttons to move, edit or delete it. The card changes nothing itself; presses go to the parent,
 * which owns the list and its order.
 */
import type { FaqItem } from '@tavo/contract/schemas/support';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { fonts } from '@/ui/theme/tokens';

const texts = ru.support226;

interface FaqEditCardProps {
  item: FaqItem;
  /**
   * Together with isLast this blocks moves beyond the ends. A lone question is both first and
   * last, so neither move button works.
   */
  isFirst: boolean;
  isLast: boolean;
  /**
   * Locks all four buttons, since a move is worked out from the list on screen and that list may
   * be about to change.
   */
  busy: boolean;
  /**
   * Steps in the list: -1 towards the top, 1 towards the end.
   */
  onMove(delta: -1 | 1): void;
  onEdit(): void;
  onDelete(): void;
}

export function FaqEditCard(props: FaqEditCardProps) {
  const { item, isFirst, isLast, busy, onMove, onEdit, onDelete } = props;
  return (
    <Card accessibilityLabel={item.question} style={styles.card}>
      <AppText style={fonts.semibold}>{item.question}</AppText>
      <AppText variant="hint" numberOfLines={3}>
        {item.answer}
      </AppText>
      <View style={styles.buttons}>
        <TextButton
          small
          title={texts.faqUp}
          disabled={busy || isFirst}
          onPress={() => onMove(-1)}
        />
        <TextButton
          small
          title={texts.faqDown}
          disabled={busy || isLast}
          onPress={() => onMove(1)}
        />
        <TextButton small title={texts.faqEditOne} disabled={busy} onPress={onEdit} />
        <TextButton
          small
          tone="danger"
          title={texts.faqDelete}
          disabled={busy}
          onPress={onDelete}
        />
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 4, marginBottom: 10, paddingBottom: 6, borderRadius: 22 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
});
