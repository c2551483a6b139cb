import type {
  RiderOrder,
  RiderOrderPage,
  RiderOrderPatchRequest,
} from '@tavo/contract/schemas/orders';
import type { NewOrder } from '@tavo/domain/orders';
import { ApiError } from '@/core/http/api-error';
import { createLoadedStore, type Loaded } from '@/core/loaded-store';
import { createSendOnce } from '@/core/send-once';
import type { Session } from '@/core/session/create-session';
import { isOpenOrder } from './order-views';
import type { OrderActionsApi, OrdersApi } from './orders-api';
import { isSentAs, newOrderRequest } from './sent-order';

interface OwnOrders {
  orders: readonly RiderOrder[];
  nextCursor: string | null;
  loadingMore: boolean;
  /** The park takes the discount for a first rent off the next order. */
  firstRentDiscount: boolean;
}

export type OrdersState = Loaded<OwnOrders>;

export interface OrdersDependencies {
  api: Pick<OrdersApi, 'mine' | 'create'>;
  actions?: OrderActionsApi;
  authorized: Session['authorized'];
}

/** The first `count` pages as one. */
type Pages = RiderOrderPage & { count: number };

const NO_ORDERS: OwnOrders = {
  orders: [],
  nextCursor: null,
  loadingMore: false,
  firstRentDiscount: false,
};

/** The rider's own orders. */
export function createOrders(dependencies: OrdersDependencies) {
  const { api, actions, authorized } = dependencies;
  const bookings = createSendOnce();
  const cancellations = createSendOnce();
  let listedPages = 1;
  let arePagesKept = false;

  const loaded = createLoadedStore({
    initial: NO_ORDERS,
    fetch: fetchPages,
    take(page) {
      listedPages = page.count;
      return {
        orders: page.items,
        nextCursor: page.nextCursor,
        firstRentDiscount: page.firstRentDiscount === true,
      };
    },
  });
  const { store, guard, outdate } = loaded;

  const freshOrders = async () => (await loaded.fresh()).orders;

  const fetchPage = (cursor?: string) => authorized((token) => api.mine(token, cursor));

  async function fetchPages(): Promise<Pages> {
    const pages = { ...(await fetchPage()), count: 1 };
    while (arePagesKept && pages.count < listedPages && pages.nextCursor !== null) {
      const { items, nextCursor } = await fetchPage(pages.nextCursor);
      pages.items = appended(pages.items, items);
      pages.nextCursor = nextCursor;
      pages.count += 1;
    }
    return pages;
  }

  /**
   * For a booking that is begun anew. Once the orders are loaded, an earlier booking without an
   * answer is no more looked for: one like it would be taken for it, and never be sent. One that an
   * earlier run of the app has sent, beside the orders `sentBeside`, still is.
   */
  async function begin(sentBeside?: readonly string[]): Promise<void> {
    if (!sentBeside) return bookings.begin(loadedOrders());
    bookings.resume(sentBeside);
    return loaded.load();
  }

  async function loadedOrders() {
    await loaded.load();
    const { orders, error } = store.getState();
    return error === null ? orders : [];
  }

  async function loadMore(): Promise<void> {
    const { nextCursor: cursor, loadingMore } = store.getState();
    if (cursor === null || loadingMore) return;
    const isCurrent = guard();
    store.setState({ loadingMore: true });
    try {
      const page = await fetchPage(cursor);
      const { orders, nextCursor } = store.getState();
      if (!isCurrent() || nextCursor !== cursor) return;
      listedPages += 1;
      if (arePagesKept) outdate();
      store.setState({ orders: appended(orders, page.items), nextCursor: page.nextCursor });
    } finally {
      if (isCurrent()) store.setState({ loadingMore: false });
    }
  }

  /**
   * A load lists the first page only. Until the returned function is called, it brings as many as
   * are listed: they would vanish under the eyes of a rider who reads them.
   */
  function keepPages(): () => void {
    arePagesKept = true;
    return () => {
      arePagesKept = false;
    };
  }

  /** Runs a call that changes an order, and lists its answer unless the rider has left. */
  async function change(
    call: (accessToken: string) => Promise<RiderOrder>,
    list: (order: RiderOrder) => Partial<OrdersState>,
  ): Promise<RiderOrder> {
    const isCurrent = guard();
    try {
      const order = await authorized(call);
      if (isCurrent()) store.setState(list(order));
      return order;
    } finally {
      if (isCurrent()) outdate();
    }
  }

  const create = (order: NewOrder): Promise<RiderOrder> =>
    bookings.send({
      listed: store.getState().orders,
      load: freshOrders,
      isSent: isSentAs(order),
      isEarlierTry: isOpenOrder,
      send: () => change((token) => api.create(token, newOrderRequest(order)), putFirst),
    });

  function putFirst(order: RiderOrder): Partial<OrdersState> {
    const others = store.getState().orders.filter(({ id }) => id !== order.id);
    return { orders: [newest(order), ...others], firstRentDiscount: false };
  }

  function replace(order: RiderOrder): Partial<OrdersState> {
    const { orders } = store.getState();
    return { orders: orders.map((known) => (known.id === order.id ? newest(order) : known)) };
  }

  /** A load may have brought a later state of the order than the answer to a slow call. */
  function newest(order: RiderOrder): RiderOrder {
    const known = store.getState().orders.find(({ id }) => id === order.id);
    return known && known.updatedAt > order.updatedAt ? known : order;
  }

  function actionsOrFail(): OrderActionsApi {
    if (!actions) throw new ApiError(0, 'unknown');
    return actions;
  }

  return {
    ...loaded,
    begin,
    loadMore,
    keepPages,
    create,

    async patch(id: string, body: RiderOrderPatchRequest): Promise<RiderOrder> {
      const { patchMine } = actionsOrFail();
      return change((token) => patchMine(token, id, body), replace);
    },

    async cancel(id: string): Promise<RiderOrder> {
      const { cancelMine } = actionsOrFail();
      return cancellations.send({
        about: id,
        listed: [],
        load: freshOrders,
        isSent: (order) => order.id === id && order.status === 'cancelled',
        send: () => change((token) => cancelMine(token, id), replace),
      });
    },

    reset() {
      bookings.forget();
      cancellations.forget();
      listedPages = 1;
      loaded.reset();
    },
  };
}

/** A new order moves the others down, so a page may repeat the end of the one before it. */
function appended(orders: readonly RiderOrder[], page: readonly RiderOrder[]): RiderOrder[] {
  const listed = idsOf(orders);
  return [...orders, ...page.filter(({ id }) => !listed.has(id))];
}

function idsOf(orders: readonly RiderOrder[]): ReadonlySet<string> {
  return new Set(orders.map(({ id }) => id));
}
