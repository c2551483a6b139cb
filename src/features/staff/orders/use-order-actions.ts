import type { StaffOrder } from '@tavo/contract/schemas/orders';
import { useMemo, useState } from 'react';
import { useAction } from '@/core/use-action';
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
 * The steps of all order cards of a screen, one at a time. `after` follows every attempt. The open
 * sheet comes apart from them: no card is drawn anew for it.
 */
export function useOrderActions(after: () => Promise<void>) {
  const { busy, run: runAlone } = useAction();
  const [sheet, setSheet] = useState<OrderSheet | null>(null);

  const actions = useMemo(() => {
    const opener = (kind: OrderSheet['kind']) => (order: StaffOrder) => setSheet({ kind, order });
    const close = () => setSheet(null);

    /** Busy until `after` is through: the cards show the step only then. */
    const run = (orderId: string, action: OrderAction, successText: SuccessText) =>
      runAlone(async () => {
        const result = await runOrderAction(orderId, action);
        close();
        if (!result.ok) showToast(result.message, 'error');
        else showToast(typeof successText === 'string' ? successText : successText(result.order));
        await after();
      });

    return {
      busy,
      close,
      run,
      take: ({ id }: StaffOrder) =>
        run(id, { type: 'status', status: 'in_progress' }, ru.staffOrderCard.doneTake),
      openIssue: opener('issue'),
      openEdit: opener('edit'),
      openCancel: opener('cancel'),
    };
  }, [after, busy, runAlone]);

  return { actions, sheet };
}
