/*
 * Collects a phone number and a reason for a new blacklist entry. A press checks the number
 * locally, and only one that passes goes to `onAdd`. The parent makes the request and reports back
 * whether it succeeded, which decides if the draft is cleared.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDraft } from '@/core/use-draft';
import { ru } from '@/i18n';
import { PrimaryButton } from '@/ui/controls/buttons';
import { AppField } from '@/ui/controls/field';
import { Card } from '@/ui/display/cards';
import { PhoneField } from '../../panel/phone-field';
import { addPhoneProblem } from '../blacklist-views';

interface AddCardProps {
  /**
   * Shows on the button as its own progress, while `disabled` blocks the button without that sign.
   */
  busy: boolean;
  disabled: boolean;
  /** Tells whether the number was added. */
  onAdd: (phone: string, reason: string) => Promise<boolean>;
}

const texts = ru.staffBatchRiders;
const REASON_MAX = 300;

export function AddCard({ busy, disabled, onAdd }: AddCardProps) {
  const [draft, setDraft, clear] = useDraft({ phone: '', reason: '' });
  const { phone, reason } = draft;
  const [problem, setProblem] = useState<string | null>(null);

  async function add() {
    // The result is stored even when it is null, which removes an earlier message. The number goes
    // on as typed; the check doesn't rewrite it.
    const found = addPhoneProblem(phone);
    setProblem(found);
    // A failed add keeps the draft for another try. `clear` is given the draft as it was at the
    // press, which is the one that was sent.
    if (found === null && (await onAdd(phone, reason))) clear(draft);
  }

  return (
    <Card style={styles.card}>
      <PhoneField
        label={texts.blacklistPhone}
        error={problem ?? undefined}
        value={phone}
        onChangeText={(text) => {
          // Each field replaces the draft object whole, so the spread is what keeps the other
          // field's text.
          setDraft({ ...draft, phone: text });
          // The message was about the old text, so it goes at the first edit and returns only with
          // another press.
          setProblem(null);
        }}
      />
      <AppField
        label={texts.blacklistReason}
        maxLength={REASON_MAX}
        value={reason}
        onChangeText={(text) => setDraft({ ...draft, reason: text })}
      />
      <PrimaryButton
        title={texts.blacklistAdd}
        busy={busy}
        disabled={disabled || phone.trim() === ''}
        onPress={() => void add()}
        style={styles.add}
      />
    </Card>
  );
}

const styles = StyleSheet.create({ card: { paddingTop: 4 }, add: { marginTop: 16 } });
