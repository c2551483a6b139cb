/*
 * Edit and remove buttons that give way to an inline question once removal is asked for. No state
 * is kept here: the parent owns `isAsked`, and the remove button merely requests the question, so
 * `onRemove` needs a second, confirming press.
 */
import { StyleSheet, View } from 'react-native';
import { InlineQuestion } from '@/features/staff/panel/inline-question';
import { TextButton } from '@/ui/controls/buttons';

export interface RemovalProps {
  isAsked: boolean;
  /** Holds the answers to the question. */
  busy: boolean;
  /**
   * True asks for the question and false cancels it. The view changes only when the parent answers
   * with a new `isAsked`.
   */
  onAsk: (isAsked: boolean) => void;
  onRemove: () => void;
}

interface ItemActionsProps extends RemovalProps {
  texts: Record<'edit' | 'remove' | 'removeYes', string>;
  question: string;
  /** Holds the two buttons before the question. */
  disabled?: boolean;
  onEdit: () => void;
}

export function ItemActions({
  texts,
  question,
  isAsked,
  busy,
  disabled,
  onEdit,
  onAsk,
  onRemove,
}: ItemActionsProps) {
  // The question replaces both buttons, so editing can't be started from here until it is
  // cancelled.
  if (isAsked) {
    return (
      <InlineQuestion
        danger
        question={question}
        yesTitle={texts.removeYes}
        disabled={busy}
        onYes={onRemove}
        onCancel={() => onAsk(false)}
      />
    );
  }
  return (
    <View style={styles.actions}>
      <TextButton small title={texts.edit} disabled={disabled} onPress={onEdit} />
      <TextButton
        small
        tone="danger"
        title={texts.remove}
        disabled={disabled}
        onPress={() => onAsk(true)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  actions: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 24 },
});
