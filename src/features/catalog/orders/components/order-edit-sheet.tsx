import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { ru } from '@/i18n';
import { GhostButton, PrimaryButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { ConfirmSheet } from '@/ui/sheets/confirm-sheet';
import { AppSheet, SheetActions } from '@/ui/sheets/sheet';
import { draftPatch } from '../edit-draft';
import { EditDraftFields } from '../edit-draft-fields';
import { movePatch } from '../order-moves';
import type { OrderEditing } from '../use-order-editing';
import { MoveFields } from './move-fields';

const { orders226: texts } = ru;

/** The sheet in which an order is moved, changed or cancelled. */
export function OrderEditSheet({ editing }: { editing: OrderEditing }) {
  const { edit, isOpen, busy, close, update } = editing;
  if (!edit) return null;
  const { order } = edit;

  if (edit.kind === 'move') {
    const body = movePatch(order, edit.draft);
    return (
      <SaveSheet
        key="move"
        editing={editing}
        title={texts.move}
        onSave={body && (() => editing.patch(order, body, texts.doneMoved))}
      >
        <MoveFields
          draft={edit.draft}
          now={Date.now()}
          onChange={(draft) => update({ ...edit, draft })}
        />
      </SaveSheet>
    );
  }

  if (edit.kind === 'change') {
    const body = draftPatch(order, edit.draft);
    return (
      <SaveSheet
        key="change"
        editing={editing}
        title={texts.changeTitle}
        onSave={body ? () => editing.patch(order, body, texts.doneChanged) : close}
      >
        <EditDraftFields
          order={order}
          draft={edit.draft}
          onChange={(draft) => update({ ...edit, draft })}
        />
        <AppText variant="hint" style={styles.note}>
          {texts.priceNote}
        </AppText>
      </SaveSheet>
    );
  }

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
