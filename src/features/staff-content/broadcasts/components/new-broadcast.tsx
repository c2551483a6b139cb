import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { isUnanswered } from '@/core/http/api-error';
import { useSendOnce } from '@/core/send-once';
import { useAction } from '@/core/use-action';
import { useDraft } from '@/core/use-draft';
import { ru } from '@/i18n';
import { PrimaryButton } from '@/ui/controls/buttons';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { ConfirmSheet } from '@/ui/sheets/confirm-sheet';
import { showToast } from '@/ui/sheets/toast-store';
import { useTheme } from '@/ui/theme/theme';
import { broadcastFailureText } from '../broadcast-failure';
import { broadcastBody, broadcastProblem, EMPTY_BROADCAST } from '../broadcast-form';
import { broadcastConfirmText, broadcastSentToast } from '../broadcast-views';
import { createBroadcast } from '../broadcasts-calls';
import { usePreviewLine } from '../use-preview-line';
import { BroadcastFields } from './broadcast-fields';

const texts = ru.staffSettings2;

export function NewBroadcast({ onChanged }: { onChanged: () => Promise<void> }) {
  const { accentInk } = useTheme();
  const [form, setForm, clear] = useDraft(EMPTY_BROADCAST);
  // The sheet keeps its text while it closes over the emptied form.
  const [question, setQuestion] = useState({ isOpen: false, text: '' });
  const { busy, run } = useAction();
  const once = useSendOnce();
  const preview = usePreviewLine(form);

  const close = () => setQuestion((asked) => ({ ...asked, isOpen: false }));

  function ask() {
    const problem = broadcastProblem(form);
    if (problem) showToast(problem, 'error');
    else setQuestion({ isOpen: true, text: broadcastConfirmText(form) });
  }

  async function send() {
    const now = Date.now();
    const broadcast = await createBroadcast(once, broadcastBody(form, now), now);
    clear(form);
    close();
    showToast(broadcastSentToast(broadcast));
    await onChanged();
  }

  function onFailure(error: unknown) {
    close();
    showToast(broadcastFailureText(error), 'error');
    // It may have gone out all the same: the list tells, before it reaches everybody twice.
    if (isUnanswered(error)) void onChanged();
  }

  return (
    <Card style={styles.card}>
      <AppText variant="hint">{texts.broadcastHint}</AppText>
      <BroadcastFields
        form={form}
        onChange={(change) => setForm((was) => ({ ...was, ...change }))}
      />
      {preview !== null && (
        <AppText color={accentInk} style={styles.below}>
          {preview}
        </AppText>
      )}
      <PrimaryButton title={texts.send} onPress={ask} style={styles.below} />
      <ConfirmSheet
        visible={question.isOpen}
        title={texts.confirmTitle}
        text={question.text}
        confirmTitle={texts.send}
        busy={busy}
        onConfirm={() => question.isOpen && void run(send, { onFailure })}
        onCancel={close}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { marginTop: 16, paddingHorizontal: 14 },
  below: { marginTop: 18 },
});
