/*
 * Asks a yes-or-no question in line with the page instead of in a dialog. It keeps no state: the
 * parent mounts it to ask and has to unmount it itself, since neither press hides it. The question
 * text also goes to KeepInView as its message.
 */
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { FreshButtons } from '@/ui/controls/fresh-buttons';
import { AppText } from '@/ui/display/text';
import { KeepInView } from '@/ui/screens/keep-in-view';
import { useTheme } from '@/ui/theme/theme';

interface InlineQuestionProps {
  question: string;
  yesTitle: string;
  /** For a "yes" that removes something. */
  danger?: boolean;
  /**
   * Locks both buttons, so while a change runs the question can be neither confirmed nor
   * cancelled.
   */
  disabled: boolean;
  onYes: () => void;
  onCancel: () => void;
}

/** Asks before a step that can't be undone, in the place of its button. */
export function InlineQuestion(props: InlineQuestionProps) {
  // Without `danger` the text keeps its default colour and the "yes" is an accent button; with it
  // both take the danger look.
  const { question, yesTitle, danger = false, disabled, onYes, onCancel } = props;
  const palette = useTheme();
  return (
    <KeepInView message={question}>
      <View style={styles.question}>
        <AppText color={danger ? palette.danger : undefined}>{question}</AppText>
        <FreshButtons style={styles.answers}>
          <TextButton
            tone="muted"
            title={ru.common.cancel}
            disabled={disabled}
            onPress={onCancel}
          />
          <TextButton
            tone={danger ? 'danger' : 'accent'}
            title={yesTitle}
            disabled={disabled}
            onPress={onYes}
          />
        </FreshButtons>
      </View>
    </KeepInView>
  );
}

const styles = StyleSheet.create({
  question: { marginTop: 8 },
  answers: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 24 },
});
