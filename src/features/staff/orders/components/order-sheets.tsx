/*
 * Hosts the single sheet in which staff issue, edit or cancel an order. The kind of the open sheet
 * picks a title and a body from a table, and each body collects its input and hands a change to
 * actions.run together with the order id and the text for success. The issue and edit bodies keep
 * refetching the order while open, so they work from its current state and not from the list's
 * copy.
 */
import type { StaffOrder } from '@tavo/contract/schemas/orders';
import { useState } from 'react';
import { useLiveTick } from '@/core/live/ticks';
import { useLoad } from '@/core/use-load';
import {
  changedDraft,
  type DraftChanges,
  draftPatch,
  editedTotal,
  savedText,
} from '@/features/catalog/orders/edit-draft';
import { EditDraftFields } from '@/features/catalog/orders/edit-draft-fields';
import { useArePricesKnown, usePrices } from '@/features/catalog/prices/prices';
import { ru } from '@/i18n';
import { AppText } from '@/ui/display/text';
import { AppSheet } from '@/ui/sheets/sheet';
import { useLastShown } from '@/ui/sheets/use-last-shown';
import { issueText, riderName } from '../order-card-views';
import { fetchOrder } from '../orders-calls';
import type { OrderActions, OrderSheet } from '../use-order-actions';
import { ClientNoteField, ReasonForm, SheetButtons } from './sheet-parts';

const texts = ru.staffOrderCard;

/**
 * Keyed by the kind of OrderSheet, so a new kind needs an entry here. The bodies all take
 * BodyProps, which lets one piece of JSX render whichever is chosen.
 */
const SHEETS = {
  issue: { title: texts.issueTitle, Body: IssueBody },
  edit: { title: texts.editTitle, Body: EditBody },
  cancel: { title: texts.cancelTitle, Body: CancelBody },
};

interface OrderSheetsProps {
  sheet: OrderSheet | null;
  actions: OrderActions;
}

/** Once per screen. Each body keeps what is typed in it, so a keystroke draws no card anew. */
export function OrderSheets({ sheet, actions }: OrderSheetsProps) {
  // Here already, so that the sheet opens with the right sum.
  usePrices();
  // Visibility follows sheet, while the content follows shown, which can still hold the last sheet
  // after sheet has turned null. The closing sheet therefore keeps its title and body.
  const shown = useLastShown(sheet);
  if (!shown) return null;

  const { title, Body } = SHEETS[shown.kind];
  // The id of this order is also the key of the body, so moving to another order mounts a new one
  // and a note typed for the first cannot go out with the second.
  const { order } = shown;
  const busy = actions.isBusy(order.id);
  return (
    <AppSheet
      visible={sheet !== null}
      title={title}
      subject={riderName(order)}
      onClose={actions.close}
      locked={busy}
      scroll
    >
      <Body key={order.id} order={order} busy={busy} actions={actions} />
    </AppSheet>
  );
}

interface BodyProps {
  order: StaffOrder;
  busy: boolean;
  actions: OrderActions;
}

/** The rider or a colleague may change it meanwhile, and then it may have left the list. */
function useAsItIsNow(opened: StaffOrder): StaffOrder {
  // The order as it was opened stands in until the first answer comes, and stays in use if the
  // fetch brings no data, so the bodies do not have to handle a missing order.
  return useLoad(() => fetchOrder(opened.id), useLiveTick('order.updated')).data ?? opened;
}

function IssueBody({ order: opened, busy, actions: { close, run } }: BodyProps) {
  const order = useAsItIsNow(opened);
  const [note, setNote] = useState('');
  // The note is optional: left blank, it goes out as an empty string and does not hold up the
  // issue.
  const issue = () =>
    void run(
      order.id,
      { type: 'status', status: 'done', clientNote: note.trim() },
      texts.doneIssued,
    );

  return (
    <>
      <AppText variant="hint">{issueText(order)}</AppText>
      <ClientNoteField value={note} onChangeText={setNote} />
      <SheetButtons
        confirmTitle={texts.issueYes}
        busy={busy}
        onConfirm={issue}
        cancelTitle={texts.sheetCancel}
        onCancel={close}
      />
    </>
  );
}

function EditBody({ order: opened, busy, actions: { close, run } }: BodyProps) {
  // Only the user's changes are state. The draft is built from them and the latest order on save,
  // so a refetch in the middle of editing does not wipe what was entered.
  const [changes, setChanges] = useState<DraftChanges>({});
  const arePricesKnown = useArePricesKnown();
  const order = useAsItIsNow(opened);

  function save() {
    const draft = changedDraft(order, changes);
    const body = draftPatch(order, draft);
    // Without a patch there is nothing to send, so the sheet closes with no request and no success
    // text.
    if (!body) return close();
    // The text is put together before the request, from the same order and draft that made the
    // patch. Whether prices are known is passed along because the total depends on them.
    const doneText = savedText(texts.doneEdit, editedTotal(order, draft, arePricesKnown));
    void run(order.id, { type: 'config', body }, doneText);
  }

  return (
    <>
      <EditDraftFields order={order} changes={changes} onChange={setChanges} />
      <SheetButtons
        confirmTitle={texts.editSave}
        busy={busy}
        onConfirm={save}
        cancelTitle={texts.sheetCancel}
        onCancel={close}
      />
    </>
  );
}

/**
 * Uses the order as it was opened, without a refetch, because only its id goes into the request.
 */
function CancelBody({ order, busy, actions: { close, run } }: BodyProps) {
  const cancel = (reason: string, clientNote: string) =>
    void run(
      order.id,
      { type: 'status', status: 'cancelled', reason, clientNote },
      texts.doneCancelled,
    );

  return (
    <ReasonForm
      placeholder={texts.cancelPlaceholder}
      confirmTitle={texts.cancelSend}
      busy={busy}
      onSend={cancel}
      cancelTitle={texts.sheetCancel}
      onCancel={close}
    />
  );
}
