/*
 * The form for a new or existing FAQ question. It keeps a draft of just the fields that were
 * changed and lays it over the item for display. On save the parent gets that draft, not the full
 * texts, so it can tell what the user really touched; checking and sending are the parent's work.
 */
import type { FaqItem, FaqUpsertRequest } from '@tavo/contract/schemas/support';
import { FAQ_ANSWER_MAX, FAQ_QUESTION_MAX } from '@tavo/contract/support';
import { StyleSheet, View } from 'react-native';
import { useDraft } from '@/core/use-draft';
import { ru } from '@/i18n';
import { GhostButton, PrimaryButton } from '@/ui/controls/buttons';
import { AppField } from '@/ui/controls/field';
import { Card } from '@/ui/display/cards';
import { faqTexts } from '../faq-views';

const texts = ru.support226;

interface FaqFormProps {
  /** None for a new question. */
  item: FaqItem | null;
  /**
   * Covers a running request: cancel is disabled and save shows it. The fields stay open for
   * typing, which is why onSave also passes mayClose.
   */
  busy: boolean;
  /** Gets only what was typed. Afterwards the texts may have been changed once more. */
  onSave(typed: Partial<FaqUpsertRequest>, mayClose: () => boolean): void;
  onCancel(): void;
}

export function FaqForm({ item, busy, onSave, onCancel }: FaqFormProps) {
  // Starts empty and gains a key when a field is changed: editing just the answer yields { answer
  // }. mayClose hands clear the draft as it was at the press, and the answer tells the parent
  // whether the form may go.
  const [typed, setTyped, clear] = useDraft<Partial<FaqUpsertRequest>>({});
  // An emptied field stays empty: '' in the draft overrides the item's text, as the defaults in
  // faqTexts replace undefined alone.
  const { question, answer } = faqTexts(item, typed);
  return (
    <Card style={styles.card}>
      <AppField
        label={texts.faqQuestion}
        value={question}
        onChangeText={(text) => setTyped({ ...typed, question: text })}
        maxLength={FAQ_QUESTION_MAX}
      />
      <AppField
        label={texts.faqAnswer}
        value={answer}
        onChangeText={(text) => setTyped({ ...typed, answer: text })}
        maxLength={FAQ_ANSWER_MAX}
        multiline
        style={styles.answer}
      />
      <View style={styles.buttons}>
        <GhostButton
          title={texts.faqCancel}
          disabled={busy}
          onPress={onCancel}
          style={styles.half}
        />
        <PrimaryButton
          title={texts.faqSave}
          busy={busy}
          onPress={() => onSave(typed, () => clear(typed))}
          style={styles.half}
        />
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { paddingTop: 4 },
  answer: { height: 170 },
  buttons: { flexDirection: 'row', gap: 10, marginTop: 16 },
  half: { flex: 1, height: 52 },
});
