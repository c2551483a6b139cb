import { useLiveTick } from '@/core/live/ticks';
import { session, useSession } from '@/core/session/session';
import { useLoad } from '@/core/use-load';
import { staffApi } from '@/features/staff/api/singletons';
import { usePanel } from '@/features/staff/panel/panel';

/** How many new ones wait on the first page of each list. */
export interface StaffNews {
  orders: number;
  sos: number;
  tickets: number;
}

type List = (accessToken: string) => Promise<{ items: readonly unknown[] }>;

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
  const seesOrders = isPanelReady && role !== 'technician';

  return {
    orders: useCount(seesOrders, key, (token) => staffApi.ordersList(token, 'new', null)),
    sos: useCount(isPanelReady, key, (token) => staffApi.sosList(token, 'new', null)),
    tickets: useCount(isPanelReady, key, (token) => staffApi.tickets(token, 'status=new', null)),
  };
}

function useCount(isWanted: boolean, key: string, list: List): number {
  const fetchCount = async () => (isWanted ? (await session.authorized(list)).items.length : 0);
  return useLoad(fetchCount, key).data ?? 0;
}
