/*
 * Counts the new orders, SOS calls and tickets for the badges of the staff's tabs. Each live event
 * moves the tick, the tick changes the key, and the key makes `useLoad` fetch again. The three
 * counts share that key, so a single new ticket refreshes all the lists that are wanted.
 */
import { useLiveTick } from '@/core/live/ticks';
import { useSession } from '@/core/session/session';
import { useLoad } from '@/core/use-load';
import { fetchOrders } from '@/features/staff/orders/orders-calls';
import { usePanel } from '@/features/staff/panel/panel';
import { fetchSosList } from '@/features/workshop/sos/sos-calls';
import { fetchTickets } from '@/features/workshop/tickets/tickets-calls';

/** How many new ones wait on the first page of each list. */
export interface StaffNews {
  orders: number;
  sos: number;
  tickets: number;
}

type List = () => Promise<{ items: readonly unknown[] }>;

export function useStaffNews(): StaffNews {
  const role = useSession((state) => state.role);
  const isPanelReady = usePanel((state) => state.me !== null);
  const tick = useLiveTick(
    'order.created',
    'order.updated',
    'sos.created',
    'sos.updated',
    'ticket.created',
    'ticket.updated',
  );
  const key = `${isPanelReady}:${role}:${tick}`;
  // Technicians get no request for orders; their count stays 0.
  const seesOrders = isPanelReady && role !== 'technician';

  return {
    orders: useCount(seesOrders, key, () => fetchOrders('new', null)),
    sos: useCount(isPanelReady, key, () => fetchSosList('new', null)),
    tickets: useCount(isPanelReady, key, () => fetchTickets('status=new', null)),
  };
}

/**
 * Called for an unwanted list too, since hooks must run in the same order on each render. 0 also
 * stands for a list that hasn't loaded yet.
 */
function useCount(isWanted: boolean, key: string, list: List): number {
  return useLoad(async () => (isWanted ? (await list()).items.length : 0), key).data ?? 0;
}
