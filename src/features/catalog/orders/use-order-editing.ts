import type { RiderOrder, RiderOrderPatchRequest } from '@tavo/contract/schemas/orders';
import { useState } from 'react';
import { useAction } from '@/core/use-action';
import { showToast } from '@/ui/sheets/toast-store';
import type { DraftChanges } from './edit-draft';
import { isNotOpen, riderOrderFailure } from './order-failure';
import type { MoveDraft } from './order-moves';
import { orders, useOrders } from './orders';

export type OrderEdit = { order: RiderOrder } &
  /** Without a draft it stays where it is booked. */
  (
    | { kind: 'move'; draft: MoveDraft | null }
    | { kind: 'change'; changes: DraftChanges }
    | { kind: 'cancel' }
  );

export type OrderEditing = ReturnType<typeof useOrderEditing>;

/** What the rider is doing to an order. `edit` stays after `close`, while its sheet slides out. */
export function useOrderEditing() {
  const [edit, setEdit] = useState<OrderEdit | null>(null);
  const [isOpen, setIsOpen] = useState(false);
  const { busy, run } = useAction();
  // Staff may change it under the open sheet.
  const order = useOrders((state) => state.orders.find(({ id }) => id === edit?.order.id));
  const close = () => setIsOpen(false);

  function open(next: OrderEdit) {
    setEdit(next);
    setIsOpen(true);
  }

  function send(
    { id }: RiderOrder,
    call: () => Promise<RiderOrder>,
    doneText: (order: RiderOrder) => string,
  ) {
    void run(async () => {
      try {
        showToast(doneText(await call()));
      } catch (error) {
        showToast(await failureText(id, error), 'error');
      }
      close();
    });
  }

  return {
    edit: edit && order ? { ...edit, order } : edit,
    isOpen,
    busy,
    open,
    update: setEdit,
    close,
    patch: (
      of: RiderOrder,
      body: RiderOrderPatchRequest,
      doneText: (changed: RiderOrder) => string,
    ) => send(of, () => orders.patch(of.id, body), doneText),
    cancel: (of: RiderOrder, done: string) =>
      send(
        of,
        () => orders.cancel(of.id),
        () => done,
      ),
  };
}

async function failureText(id: string, error: unknown): Promise<string> {
  if (!isNotOpen(error)) {
    void orders.load();
    return riderOrderFailure(error);
  }
  // Only the booking itself tells what the park has made of it.
  await orders.refresh();
  return riderOrderFailure(
    error,
    orders.store.getState().orders.find((order) => order.id === id),
  );
}
