import type { BusyResponse, RiderTicket, TicketBikeInput } from '@tavo/contract/schemas/tickets';
import type { WorkshopHours } from '@tavo/contract/schemas/workshop-hours';
import { createStore } from 'zustand/vanilla';
import { createFreshLoad } from '@/core/fresh-load';
import { type ApiError, asApiError, isUnanswered } from '@/core/http/api-error';
import type { Session } from '@/core/session/create-session';
import type { WorkshopApi } from './visits-api';

type Tickets = readonly RiderTicket[];

export interface RiderWorkshopState {
  status: 'idle' | 'loading' | 'ready' | 'error';
  /** Newest first. */
  tickets: Tickets;
  /** The starts of the taken 15-minute cells. */
  busy: readonly number[];
  hours: WorkshopHours | null;
  /** Null when the park doesn't say. */
  hasRentalBike: boolean | null;
  /** Why the last load failed. */
  error: ApiError | null;
}

export interface WorkshopDependencies {
  api: WorkshopApi;
  authorized: Session['authorized'];
}

const INITIAL: RiderWorkshopState = {
  status: 'idle',
  tickets: [],
  busy: [],
  hours: null,
  hasRentalBike: null,
  error: null,
};

/** The rider's visits to the workshop, and the times at which the next can be booked. */
export function createWorkshop({ api, authorized }: WorkshopDependencies) {
  const store = createStore<RiderWorkshopState>(() => INITIAL);
  /** Raised by each reset: answers to calls from before it change nothing. */
  let generation = 0;

  const loads = createFreshLoad({
    fetch: () => Promise.all([authorized((token) => api.mine(token)), authorized(api.busy)]),
    take([{ items }, busy]) {
      store.setState({ status: 'ready', tickets: items, error: null, ...availabilityOf(busy) });
    },
    fail(error) {
      store.setState(({ status }) => ({
        status: status === 'ready' ? 'ready' : 'error',
        error: asApiError(error),
      }));
    },
  });

  const availability = createFreshLoad({
    fetch: () => authorized(api.busy),
    take: (busy) => store.setState(availabilityOf(busy)),
    fail() {},
  });

  function showingLoad(load: () => Promise<void>) {
    if (store.getState().status !== 'ready') store.setState({ status: 'loading', error: null });
    return load();
  }

  /** Settles when the store knows what the call has done to the tickets and the free times. */
  async function change(
    call: (accessToken: string) => Promise<RiderTicket>,
    list: (tickets: Tickets, changed: RiderTicket) => Tickets,
  ) {
    const startedIn = generation;
    let catchUp = availability.refresh;
    try {
      const changed = await authorized(call);
      if (generation !== startedIn) return;
      store.setState(({ tickets }) => ({ tickets: list(tickets, changed) }));
    } catch (error) {
      if (isUnanswered(error)) catchUp = loads.refresh;
      throw error;
    } finally {
      if (generation === startedIn) {
        loads.outdate();
        await catchUp();
      }
    }
  }

  async function create(
    reasons: readonly string[],
    text: string,
    slotAt: number,
    bike?: TicketBikeInput,
  ) {
    const body = { reasons: [...reasons], text: text.trim(), slotAt, ...(bike && { bike }) };
    const newestBefore = store.getState().tickets[0]?.id;
    try {
      await change((token) => api.create(token, body), withNew);
    } catch (error) {
      const [newest] = store.getState().tickets;
      const hasArrived = newest?.id !== newestBefore && newest?.booking.slotAt === slotAt;
      if (!isUnanswered(error) || !hasArrived) throw error;
    }
  }

  return {
    store,
    /** Never fails: the state tells how it went. */
    load: () => showingLoad(loads.load),
    /** For news from the park: a load under way may have missed them, so it runs once more. */
    refresh: () => showingLoad(loads.refresh),
    refreshAvailability: availability.load,
    create,
    cancel: (id: string) => change((token) => api.cancel(token, id), withChanged),

    reset() {
      generation += 1;
      loads.reset();
      availability.reset();
      store.setState(INITIAL);
    },
  };
}

function availabilityOf({ busy, hours, hasRentalBike }: BusyResponse) {
  return { busy, hours: hours ?? null, hasRentalBike: hasRentalBike ?? null };
}

/** The load after the ticket's event may have brought it first, and in a later state. */
function withNew(tickets: Tickets, created: RiderTicket): Tickets {
  return tickets.some(({ id }) => id === created.id) ? tickets : [created, ...tickets];
}

function withChanged(tickets: Tickets, changed: RiderTicket): Tickets {
  return tickets.map((ticket) => (ticket.id === changed.id ? changed : ticket));
}
