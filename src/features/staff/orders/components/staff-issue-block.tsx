/*
 * Shows how a closed order ended and, where staffIssueBlock permits, lets staff take back a
 * mistaken issue. The kind it returns selects a badge, a hint or the cancel button, and no kind
 * means no card. The button opens a sheet with a reason form, whose answer goes to cancelIssue; a
 * toast reports the outcome and the caller's after callback then runs.
 */
import type { StaffOrder } from '@tavo/contract/schemas/orders';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useAction } from '@/core/use-action';
import { cancelIssue } from '@/features/catalog/orders/orders';
import { issueCancelFailure, staffIssueBlock } from '@/features/catalog/orders/staff-issue';
import { ru } from '@/i18n';
import { DangerButton } from '@/ui/controls/buttons';
import { Card } from '@/ui/display/cards';
import { StatusBadge } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { AppSheet } from '@/ui/sheets/sheet';
import { showToast } from '@/ui/sheets/toast-store';
import { riderName } from '../order-card-views';
import { ReasonForm } from './sheet-parts';

interface StaffIssueBlockProps {
  order: StaffOrder;
  /** Follows every attempt to take the issue back. */
  after: () => Promise<void>;
}

const texts = ru.orders226;

/** What became of a closed order, and the way back for a bike issued by mistake. */
export function StaffIssueBlock({ order, after }: StaffIssueBlockProps) {
  const [isAsking, setAsking] = useState(false);
  const { busy, run } = useAction();
  // The kind is worked out from the order on each render and not stored, so the card changes as
  // soon as the parent passes a newer order. The sheet stands outside the tests on kind, so it is
  // not torn down merely because canCancel turned into another kind.
  const kind = staffIssueBlock(order)?.kind;
  if (!kind) return null;

  const close = () => setAsking(false);

  // A failure is reported by toast and leaves the sheet open with the typed reason still in it,
  // ready for another try. The form is closed only after a success.
  async function send(reason: string, clientNote: string) {
    const cancelled = await run(() => cancelIssue(order.id, reason, clientNote), {
      onFailure: (error) => showToast(issueCancelFailure(error), 'error'),
    });
    if (cancelled) {
      showToast(texts.issueCancelled);
      close();
    }
    // Runs after a failure too, since a refusal may mean that the order on screen is out of date.
    // It comes outside the run above, so busy no longer covers it.
    await after();
  }

  return (
    <Card style={styles.card}>
      {kind === 'issueCancelled' && (
        <>
          <StatusBadge tone="danger">{texts.issueCancelled}</StatusBadge>
          <AppText>{texts.crmHint}</AppText>
        </>
      )}
      {kind === 'riderCancelled' && <StatusBadge tone="muted">{texts.riderCancelled}</StatusBadge>}
      {kind === 'crmReturn' && <AppText variant="hint">{texts.crmReturnHint}</AppText>}
      {kind === 'canCancel' && (
        <DangerButton title={texts.issueCancel} disabled={busy} onPress={() => setAsking(true)} />
      )}
      <AppSheet
        visible={isAsking}
        title={texts.issueCancelTitle}
        subject={riderName(order)}
        onClose={close}
        locked={busy}
        scroll
      >
        <AppText>{texts.issueCancelText}</AppText>
        <ReasonForm
          danger
          placeholder={texts.issueReasonPlaceholder}
          confirmTitle={texts.issueCancel}
          cancelTitle={texts.close}
          busy={busy}
          onSend={(reason, clientNote) => void send(reason, clientNote)}
          onCancel={close}
        />
      </AppSheet>
    </Card>
  );
}

const styles = StyleSheet.create({ card: { gap: 10 } });
