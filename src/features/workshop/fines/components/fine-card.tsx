/*
 * Shows one fine and lets staff correct its amounts or record it as paid or unpaid. A mode picks
 * which controls are drawn: the choice of actions, the amount editor, the confirmation of payment
 * or the promise form. Both kinds of change go through send, which reports the outcome, leaves the
 * mode and tells the parent to reload. The figures on the card come from the row prop, so a saved
 * change appears once the parent passes a new row.
 */
import type { FineDecisionRequest } from '@tavo/contract/schemas/intake';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/use-action';
import { useDraft } from '@/core/use-draft';
import { ru } from '@/i18n';
import { PanelButton, PrimaryButton, TextButton } from '@/ui/controls/buttons';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { showToast } from '@/ui/sheets/toast-store';
import { useTheme } from '@/ui/theme/theme';
import { useAlertBorder } from '../../floor/alert-border';
import { decideFine, editFineItems, type WorkshopResult } from '../../floor/floor-calls';
import { AmountField } from '../amount-field';
import {
  type AmountFields,
  decisionDoneText,
  fineAmountFields,
  fineItemsRequest,
} from '../fine-requests';
import type { FineRow } from '../fine-views';
import { PromiseForm } from './promise-form';

/**
 * Idle offers the actions; the other three each show one form with a cancel button. A closed fine
 * has no mode at all, see the null below.
 */
type Mode = 'idle' | 'edit' | 'paid' | 'unpaid';

const texts = ru.staffBatchWorkshop;

export function FineCard({ row, onChanged }: { row: FineRow; onChanged: () => unknown }) {
  const { accentInk, danger } = useTheme();
  // What the user picked, kept apart from the mode in force: once the row is closed, no controls
  // are drawn whatever was picked here.
  const [chosenMode, setMode] = useState<Mode>('idle');
  // Holds only the fields typed in, by note id. With '900' typed for a lamp and a wing corrected
  // elsewhere to 50,000 kopecks, the merged amounts are '900' and '500'. Filling this from the row
  // on opening would freeze the wing at its old amount.
  const [typed, setTyped, clear] = useDraft<AmountFields>({});
  // Note ids of the amounts that the last attempt to save couldn't read; each marks its own field.
  const [bad, setBad] = useState<string[]>([]);
  const { busy, run } = useAction();
  // A colleague may close the fine while this card is being worked on.
  const mode = row.open ? chosenMode : null;
  // Or correct it: what isn't typed here follows, and isn't set back.
  const amounts = { ...fineAmountFields(row), ...typed };

  // A failed change returns before the mode is touched, so the form stays open with its text for
  // another try. mayClose is called only after success.
  async function send(
    change: () => Promise<WorkshopResult>,
    doneText: string,
    mayClose = () => true,
  ) {
    const result = await run(change);
    // Without a result there is nothing to report, so neither a toast nor a reload follows.
    if (!result) return;
    if (!result.ok) return showToast(result.message, 'error');
    showToast(doneText);
    // The parent is told to reload even when the form stays open, since the change has been saved
    // either way.
    if (mayClose()) setMode('idle');
    onChanged();
  }

  // Without mayClose the form closes on success, which suits decisions that have no typed text
  // behind them.
  const decide = (body: FineDecisionRequest, mayClose?: () => boolean) =>
    void send(() => decideFine(row.id, body), decisionDoneText(body), mayClose);

  // Cancelling only changes the mode, so text and error marks from an earlier opening are dropped
  // here.
  function openEditor() {
    setTyped({});
    setBad([]);
    setMode('edit');
  }

  // Sends every item of the fine, not just the edited ones. The marks are set before the early
  // return, so a refused save shows them and an accepted one removes the old ones.
  function saveAmounts() {
    const request = fineItemsRequest(row, amounts);
    setBad(request.ok ? [] : request.bad);
    if (!request.ok) return;
    // The clear call gets the typed value this save was made from, and its answer decides whether
    // the editor closes.
    void send(
      () => editFineItems(row.id, request.body),
      texts.fineEdited,
      () => clear(typed),
    );
  }

  // useAlertBorder is a hook called inside the style, so this markup must not move behind a
  // condition or an early return.
  return (
    <View role="article" aria-label={row.riderText}>
      <Card style={[styles.card, useAlertBorder(row.overdue)]}>
        <View>
          <AppText variant="cardTitle">{row.riderText}</AppText>
          {row.unitText && <AppText variant="hint">{row.unitText}</AppText>}
        </View>
        {row.items.map(({ noteId, text, amountText }) => (
          <View key={noteId} style={styles.line}>
            <AppText style={styles.share}>{text}</AppText>
            {mode === 'edit' ? (
              <View style={styles.amount}>
                <AmountField
                  value={amounts[noteId]}
                  onChangeText={(amount) => setTyped({ ...typed, [noteId]: amount })}
                  accessibilityLabel={text}
                  error={bad.includes(noteId) ? texts.fineEditBad : undefined}
                />
              </View>
            ) : (
              <AppText>{amountText}</AppText>
            )}
          </View>
        ))}
        <View>
          <AppText color={accentInk}>{row.totalText}</AppText>
          <AppText variant="hint" color={row.overdue ? danger : undefined}>
            {row.statusText}
          </AppText>
        </View>
        {mode === 'idle' && (
          <>
            <View style={styles.line}>
              <PanelButton
                title={texts.finePaidBtn}
                onPress={() => setMode('paid')}
                style={styles.share}
              />
              <PanelButton
                title={texts.fineUnpaidBtn}
                onPress={() => setMode('unpaid')}
                style={styles.share}
              />
            </View>
            <TextButton small title={texts.fineEdit} onPress={openEditor} style={styles.last} />
          </>
        )}
        {mode === 'edit' && (
          <PanelButton title={texts.fineEditSave} busy={busy} onPress={saveAmounts} />
        )}
        {mode === 'paid' && (
          <>
            <AppText variant="hint">{texts.finePaidAsk}</AppText>
            <PrimaryButton
              title={texts.finePaidYes}
              busy={busy}
              onPress={() => decide({ decision: 'paid' })}
            />
          </>
        )}
        {mode === 'unpaid' && <PromiseForm busy={busy} onDecide={decide} />}
        {mode !== null && mode !== 'idle' && (
          <TextButton
            tone="muted"
            title={ru.common.cancel}
            disabled={busy}
            onPress={() => setMode('idle')}
            style={styles.last}
          />
        )}
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  share: { flex: 1 },
  // A field brings a margin for standing in a column.
  amount: { width: 132, marginTop: -14 },
  last: { marginBottom: -8 },
});
