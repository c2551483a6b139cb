/*
 * Holds the form for a new broadcast, with a live preview line and a confirm sheet before anything
 * is sent. Pressing send checks the draft and freezes the sheet's text and send time in the
 * question state. Confirming builds the body again but puts the frozen time in it, then sends it
 * through the shared action. Success empties the draft and reloads the list, while a failure
 * leaves the draft as it was.
 */
import type { BroadcastBody } from '@tavo/contract/schemas/broadcasts';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { isUnanswered } from '@/core/http/api-error';
import { parkNow } from '@/core/park-now';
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

interface Question {
  isOpen: boolean;
  text: string;
  /** What the text promises; null for "at once". */
  sendAt: number | null;
}

export function NewBroadcast({ onChanged }: { onChanged: () => Promise<void> }) {
  const { accentInk } = useTheme();
  const [form, setForm, clear] = useDraft(EMPTY_BROADCAST);
  // The sheet keeps its text while it closes over the emptied form.
  const [question, setQuestion] = useState<Question>({ isOpen: false, text: '', sendAt: null });
  const { busy, run } = useAction();
  // Handed to createBroadcast with each attempt, so it has to live as long as the component and
  // not be made anew inside send.
  const once = useSendOnce();
  const preview = usePreviewLine(form);

  // Changes just the flag, so the text and time of the last question outlive the closing.
  const close = () => setQuestion((asked) => ({ ...asked, isOpen: false }));

  function ask() {
    // One reading of the clock serves both the check and the body, so the two can't fall on
    // different sides of a minute or of midnight.
    const now = parkNow();
    const problem = broadcastProblem(form, now);
    if (problem) return showToast(problem, 'error');
    // A body without a send time counts as "at once", which the question stores as null.
    const { sendAt = null } = broadcastBody(form, now);
    setQuestion({ isOpen: true, text: broadcastConfirmText(form), sendAt });
  }

  function confirm() {
    // A press that lands while the sheet is closing must not send again.
    if (!question.isOpen) return;
    const now = parkNow();
    const { sendAt } = question;
    // Worked out anew, "tomorrow" would be a day later after midnight, and a typed day next year's.
    const body = { ...broadcastBody(form, now), sendAt };
    // The check in ask may have gone stale while the sheet stood open. Asked at 08:00 for 09:00
    // and confirmed at 09:05, the time has passed, so nothing is sent and the form stays to be
    // corrected. Null skips this check, as "at once" can't be late.
    if (sendAt !== null && sendAt <= now) {
      close();
      showToast(ru.broadcasts220.customBad, 'error');
    } else {
      void run(() => send(body, now), { onFailure });
    }
  }

  async function send(body: BroadcastBody, now: number) {
    // Must come first: if it rejects, the lines below don't run and the draft survives for another
    // try.
    const broadcast = await createBroadcast(once, body, now);
    // Names the form that was sent, as this closure saw it when the sheet was confirmed.
    clear(form);
    close();
    showToast(broadcastSentToast(broadcast));
    // Awaited, so the action's promise doesn't resolve before the list has been reloaded.
    await onChanged();
  }

  // The sheet closes before the toast, and the sender has to press send and confirm again to
  // retry.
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
        onConfirm={confirm}
        onCancel={close}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { marginTop: 16, paddingHorizontal: 14 },
  below: { marginTop: 18 },
});
