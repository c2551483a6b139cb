/*
 * Shows one of three sheets for the edit in progress: move, change or, for what remains, a
 * confirmation to cancel. The edit lives in the editing object, not here. At each rendering the
 * draft is worked out from the order and the edit, and the request body from the draft, so the
 * fields and the save button always agree. Fields write back through update; saving and cancelling
 * go through patch and cancel.
 */
import { MINUTE_MS } from '@tavo/domain/park-time';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { useNow } from '@/core/use-now';
import { ru } from '@/i18n';
import { GhostButton, PrimaryButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { ConfirmSheet } from '@/ui/sheets/confirm-sheet';
import { AppSheet, SheetActions } from '@/ui/sheets/sheet';
import { useArePricesKnown } from '../../prices/prices';
import { changedDraft, draftPatch, editedTotal, savedText } from '../edit-draft';
import { EditDraftFields } from '../edit-draft-fields';
import { moveDraftOf, movePatch, moveStillOpen } from '../order-moves';
import type { OrderEditing } from '../use-order-editing';
import { MoveFields } from './move-fields';

const { orders226: texts } = ru;

/** The sheet in which an order is moved, changed or cancelled. */
export function OrderEditSheet({ editing }: { editing: OrderEditing }) {
  const { edit, isOpen, busy, close, update } = editing;
  const arePricesKnown = useArePricesKnown();
  // Renders again as the minutes pass, so the days and slots are measured against the present even
  // if the rider touches nothing.
  const now = useNow(MINUTE_MS);
  if (!edit) return null;
  const { order } = edit;

  if (edit.kind === 'move') {
    // Until the rider touches a field, edit.draft is empty and the draft follows the order. A
    // stored draft is checked against the time at each rendering, and the next touch builds on the
    // checked one.
    const draft = edit.draft ? moveStillOpen(edit.draft, now) : moveDraftOf(order, now);
    const body = movePatch(order, draft);
    // Both kinds use SaveSheet in the same place; the different keys make React mount a new one
    // instead of carrying state over from the other.
    return (
      <SaveSheet
        key="move"
        editing={editing}
        title={texts.move}
        onSave={body && (() => editing.patch(order, body, () => texts.doneMoved))}
      >
        <MoveFields draft={draft} now={now} onChange={(next) => update({ ...edit, draft: next })} />
      </SaveSheet>
    );
  }

  if (edit.kind === 'change') {
    const draft = changedDraft(order, edit.changes);
    // With no body there is nothing to send, and saving just closes the sheet. A move differs:
    // without a body its save button is disabled.
    const body = draftPatch(order, draft);
    // Worked out from the same draft as the body, so the message after saving speaks of the change
    // that was sent.
    const total = editedTotal(order, draft, arePricesKnown);
    return (
      <SaveSheet
        key="change"
        editing={editing}
        title={texts.changeTitle}
        onSave={
          body ? () => editing.patch(order, body, savedText(texts.doneChanged, total)) : close
        }
      >
        <EditDraftFields
          order={order}
          changes={edit.changes}
          onChange={(changes) => update({ ...edit, changes })}
        />
        <AppText variant="hint" style={styles.note}>
          {texts.priceNote}
        </AppText>
      </SaveSheet>
    );
  }

  // Nothing is drafted for a cancellation, so this sheet needs no body; busy is passed on while
  // the request runs.
  return (
    <ConfirmSheet
      visible={isOpen}
      danger
      title={texts.cancelTitle}
      text={texts.cancelText}
      confirmTitle={texts.cancel}
      cancelTitle={texts.cancelNo}
      busy={busy}
      onConfirm={() => editing.cancel(order, texts.doneCancelled)}
      onCancel={close}
    />
  );
}

interface SaveSheetProps {
  editing: OrderEditing;
  title: string;
  /** Null while there is nothing to save. */
  onSave: (() => void) | null;
  children: ReactNode;
}

/**
 * The shared frame of moving and changing. A null onSave disables saving, and busy disables the
 * close button in the footer, so neither button starts something new during a request.
 */
function SaveSheet({ editing: { isOpen, busy, close }, title, onSave, children }: SaveSheetProps) {
  return (
    <AppSheet
      visible={isOpen}
      onClose={close}
      scroll
      title={title}
      footer={
        <SheetActions>
          <GhostButton title={texts.close} disabled={busy} onPress={close} style={styles.half} />
          <PrimaryButton
            title={texts.save}
            disabled={onSave === null}
            busy={busy}
            onPress={onSave ?? undefined}
            style={styles.half}
          />
        </SheetActions>
      }
    >
      {children}
    </AppSheet>
  );
}

const styles = StyleSheet.create({ note: { marginTop: 10 }, half: { flex: 1 } });
