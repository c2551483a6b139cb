import type { StaffOrder } from '@tavo/contract/schemas/orders';
import { useMemo, useState } from 'react';
import { useActions } from '@/core/use-actions';
import { ru } from '@/i18n';
import { showToast } from '@/ui/sheets/toast-store';
import { type OrderAction, runOrderAction } from './orders-calls';

export interface OrderSheet {
  kind: 'issue' | 'edit' | 'cancel';
  /** As it was when the sheet opened. */
  order: StaffOrder;
}

type SuccessText = string | ((changed: StaffOrder) => string);

export type OrderActions = ReturnType<typeof useOrderActions>['actions'];

/**
 * The steps of all order cards of a screen. `after` follows every attempt. The open sheet comes apart
 * from them: no card is drawn anew for it.
 */
export function useOrderActions(after: () => Promise<void>) {
  const { isBusy, run: runAlone } = useActions();
  const [sheet, setSheet] = useState<OrderSheet | null>(null);

  const actions = useMemo(() => {
    const opener = (kind: OrderSheet['kind']) => (order: StaffOrder) => setSheet({ kind, order });
    /** The order is busy until `after` is through: its card shows the step only then. */
    const run = (orderId: string, action: OrderAction, successText: SuccessText) =>
      runAlone(orderId, async () => {
        const result = await runOrderAction(orderId, action);
        // Another order's sheet may have opened meanwhile.
        setSheet((open) => (open?.order.id === orderId ? null : open));
        if (!result.ok) showToast(result.message, 'error');
        else showToast(typeof successText === 'string' ? successText : successText(result.order));
        await after();
      });

    return {
      isBusy,
      close: () => setSheet(null),
      run,
      take: ({ id }: StaffOrder) =>
        run(id, { type: 'status', status: 'in_progress' }, ru.staffOrderCard.doneTake),
      openIssue: opener('issue'),
      openEdit: opener('edit'),
      openCancel: opener('cancel'),
    };
  }, [after, isBusy, runAlone]);

  return { actions, sheet };
}
