import type { RiderOrder, RiderOrderPatchRequest } from '@tavo/contract/schemas/orders';
import { useState } from 'react';
import { useAction } from '@/core/use-action';
import { showToast } from '@/ui/sheets/toast-store';
import type { EditDraft } from './edit-draft';
import { riderOrderFailure } from './order-failure';
import type { MoveDraft } from './order-moves';
import { orders } from './orders';

export type OrderEdit = { order: RiderOrder } & (
  { kind: 'move'; draft: MoveDraft } | { kind: 'change'; draft: EditDraft } | { kind: 'cancel' }
);

export type OrderEditing = ReturnType<typeof useOrderEditing>;

/** What the rider is doing to an order. `edit` stays after `close`, while its sheet slides out. */
export function useOrderEditing() {
  const [edit, setEdit] = useState<OrderEdit | null>(null);
  const [isOpen, setIsOpen] = useState(false);
  const { busy, run } = useAction();
  const close = () => setIsOpen(false);

  function open(next: OrderEdit) {
    setEdit(next);
    setIsOpen(true);
  }

  function send(call: () => Promise<unknown>, done: string) {
    void run(
      async () => {
        await call();
        close();
        showToast(done);
      },
      {
        onFailure(error) {
          close();
          showToast(riderOrderFailure(error), 'error');
          void orders.load();
        },
      },
    );
  }

  return {
    edit,
    isOpen,
    busy,
    open,
    update: setEdit,
    close,
    patch: ({ id }: RiderOrder, body: RiderOrderPatchRequest, done: string) =>
      send(() => orders.patch(id, body), done),
    cancel: ({ id }: RiderOrder, done: string) => send(() => orders.cancel(id), done),
  };
}
