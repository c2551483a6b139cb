import type {
  AvailabilityResponse,
  RiderOrder,
  RiderOrderPage,
  RiderOrderPatchRequest,
} from '@tavo/contract/schemas/orders';
import type { NewOrder } from '@tavo/domain/orders';
import { createStore } from 'zustand/vanilla';
import { createFreshLoad } from '@/core/fresh-load';
import { ApiError, asApiError, isUnanswered } from '@/core/http/api-error';
import { keptIfSame } from '@/core/kept-if-same';
import { quietly } from '@/core/quietly';
import type { Session } from '@/core/session/create-session';
import type { OrderActionsApi, OrdersApi } from './orders-api';
import { newOrderRequest, orderSentAs } from './sent-order';

export interface OrdersState {
  status: 'idle' | 'loading' | 'ready' | 'error';
  /** By variant id, and by `battery:<series>`; what is missing is unknown. */
  availability: AvailabilityResponse;
  /** Why the last load brought no stock: what was known before it still stands. */
  stockError: unknown;
  orders: readonly RiderOrder[];
  nextCursor: string | null;
  loadingMore: boolean;
  /** The park takes the discount for a first rent off the next order. */
  firstRentDiscount: boolean;
  /** Why the last load failed. */
  error: ApiError | null;
}

export interface OrdersDependencies {
  api: OrdersApi;
  actions?: OrderActionsApi;
  authorized: Session['authorized'];
}

/** The first `count` pages as one. */
type Pages = RiderOrderPage & { count: number };

const INITIAL: OrdersState = {
  status: 'idle',
  availability: {},
  stockError: null,
  orders: [],
  nextCursor: null,
  loadingMore: false,
  firstRentDiscount: false,
  error: null,
};

/** What booking needs of the park: its stock, and the rider's own orders. */
export function createOrders(dependencies: OrdersDependencies) {
  const { api, actions, authorized } = dependencies;
  const store = createStore<OrdersState>(() => INITIAL);
  /** Raised by each reset: answers to calls from before it change nothing. */
  let generation = 0;
  /** The orders listed before a booking went out whose answer never came. */
  let listedBeforeLost: ReadonlySet<string> | null = null;
  let listedPages = 1;
  let arePagesKept = false;

  const loads = createFreshLoad({
    fetch: () => Promise.all([fetchStock(), fetchPages(), quietly(api.prices)]),
    take: ([stock, pages]) => take(stock, pages),
    fail(error) {
      const { status } = store.getState();
      store.setState({
        status: status === 'ready' ? 'ready' : 'error',
        error: asApiError(error),
      });
    },
  });

  const fetchStock = () =>
    authorized(api.availability).then(
      (availability) => ({ availability, stockError: null }),
      (stockError: unknown) => ({ availability: null, stockError }),
    );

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

  function take(
    { availability, stockError }: Awaited<ReturnType<typeof fetchStock>>,
    { items, nextCursor, firstRentDiscount, count }: Pages,
  ) {
    listedPages = count;
    store.setState((held) => ({
      status: 'ready',
      availability: keptIfSame(held.availability, availability ?? held.availability),
      stockError,
      orders: keptIfSame(held.orders, items),
      nextCursor,
      firstRentDiscount: firstRentDiscount === true,
      error: null,
    }));
  }

  function showLoading() {
    if (store.getState().status !== 'ready') store.setState({ status: 'loading', error: null });
  }

  /** Never fails: the state tells how it went. */
  function load(): Promise<void> {
    showLoading();
    return loads.load();
  }

  /**
   * For a booking that is begun anew. Once the orders are loaded, an earlier booking without an
   * answer is no more looked for: one like it would be taken for it, and never be sent.
   */
  async function begin(): Promise<void> {
    const lost = listedBeforeLost;
    await load();
    if (store.getState().error === null && listedBeforeLost === lost) listedBeforeLost = null;
  }

  /** For news from the park: a load under way may have missed them, so it runs once more. */
  function refresh(): Promise<void> {
    showLoading();
    return loads.refresh();
  }

  async function loadMore(): Promise<void> {
    const { nextCursor: cursor, loadingMore } = store.getState();
    if (cursor === null || loadingMore) return;
    const startedIn = generation;
    store.setState({ loadingMore: true });
    try {
      const page = await fetchPage(cursor);
      const { orders, nextCursor } = store.getState();
      if (generation !== startedIn || nextCursor !== cursor) return;
      listedPages += 1;
      if (arePagesKept) loads.outdate();
      store.setState({ orders: appended(orders, page.items), nextCursor: page.nextCursor });
    } finally {
      if (generation === startedIn) store.setState({ loadingMore: false });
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
    const startedIn = generation;
    try {
      const order = await authorized(call);
      if (generation === startedIn) store.setState(list(order));
      return order;
    } finally {
      if (generation === startedIn) loads.outdate();
    }
  }

  /**
   * Books once, even if an answer gets lost on the way: before the rider learns of a failure, and
   * before the next try, the booking is looked for among the park's orders.
   */
  async function create(order: NewOrder): Promise<RiderOrder> {
    const startedIn = generation;
    const listed = listedBeforeLost ?? idsOf(store.getState().orders);
    const sentBefore = listedBeforeLost && (await findSent(order, listed));
    if (sentBefore) return sentBefore;

    try {
      const created = await change((token) => api.create(token, newOrderRequest(order)), putFirst);
      if (generation === startedIn) listedBeforeLost = null;
      return created;
    } catch (error) {
      if (generation !== startedIn || !isUnanswered(error)) throw error;
      listedBeforeLost = new Set(listed);
      const sent = await quietly(() => findSent(order, listed));
      if (!sent) throw error;
      return sent;
    }
  }

  /** Fails when the orders can't be loaded. */
  async function findSent(order: NewOrder, listed: ReadonlySet<string>) {
    const startedIn = generation;
    await refresh();
    const { orders, error } = store.getState();
    // Nothing may be sent for whoever has signed in meanwhile.
    if (error || generation !== startedIn) throw error ?? new ApiError(0, 'unknown');
    const sent = orderSentAs(order, orders, listed);
    if (sent) listedBeforeLost = null;
    return sent;
  }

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
    store,
    load,
    /** Loads while the last failure stays on screen. */
    retry: loads.load,
    begin,
    refresh,
    loadMore,
    keepPages,
    create,

    async patch(id: string, body: RiderOrderPatchRequest): Promise<RiderOrder> {
      const { patchMine } = actionsOrFail();
      return change((token) => patchMine(token, id, body), replace);
    },

    async cancel(id: string): Promise<RiderOrder> {
      const { cancelMine } = actionsOrFail();
      return change((token) => cancelMine(token, id), replace);
    },

    reset() {
      generation += 1;
      listedBeforeLost = null;
      listedPages = 1;
      loads.reset();
      store.setState(INITIAL);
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
