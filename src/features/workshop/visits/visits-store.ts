import type { BusyResponse, RiderTicket, TicketBikeInput } from '@tavo/contract/schemas/tickets';
import type { WorkshopHours } from '@tavo/contract/schemas/workshop-hours';
import { createFreshLoad } from '@/core/fresh-load';
import { isUnanswered } from '@/core/http/api-error';
import { createLoadedStore, type Loaded } from '@/core/loaded-store';
import { createSendOnce, hasFields } from '@/core/send-once';
import type { Session } from '@/core/session/create-session';
import { isClosed } from './visit-views';
import type { WorkshopApi } from './visits-api';

type Tickets = readonly RiderTicket[];

interface Visits {
  /** Newest first. */
  tickets: Tickets;
  /** The starts of the taken 15-minute cells. */
  busy: readonly number[];
  hours: WorkshopHours | null;
  /** Null when the park doesn't say. */
  hasRentalBike: boolean | null;
}

export type RiderWorkshopState = Loaded<Visits>;

export interface WorkshopDependencies {
  api: WorkshopApi;
  authorized: Session['authorized'];
}

const NO_VISITS: Visits = { tickets: [], busy: [], hours: null, hasRentalBike: null };

/** The rider's visits to the workshop, and the times at which the next can be booked. */
export function createWorkshop({ api, authorized }: WorkshopDependencies) {
  const loaded = createLoadedStore({
    initial: NO_VISITS,
    fetch: () => Promise.all([authorized((token) => api.mine(token)), authorized(api.busy)]),
    take: ([{ items }, busy]) => ({ tickets: items, ...availabilityOf(busy) }),
  });
  const { store } = loaded;
  const bookings = createSendOnce();
  const cancellations = createSendOnce();
  const freshTickets = async () => (await loaded.fresh()).tickets;

  const availability = createFreshLoad({
    fetch: () => authorized(api.busy),
    take: (busy) => store.setState(availabilityOf(busy)),
    fail() {},
  });

  /**
   * Settles when the store knows what the call has done to the tickets and the free times. Without an
   * answer `freshTickets` has to tell.
   */
  async function change(
    call: (accessToken: string) => Promise<RiderTicket>,
    list: (tickets: Tickets, changed: RiderTicket) => Tickets,
  ) {
    const isCurrent = loaded.guard();
    let isAnswered = true;
    try {
      const changed = await authorized(call);
      if (!isCurrent()) return;
      store.setState(({ tickets }) => ({ tickets: list(tickets, changed) }));
    } catch (error) {
      isAnswered = !isUnanswered(error);
      throw error;
    } finally {
      if (isCurrent()) {
        loaded.outdate();
        if (isAnswered) await availability.refresh();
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
    const personalBikeModel = bike?.kind === 'personal' ? bike.model : null;
    const isSame = hasFields({ reasons, text, personalBikeModel });
    await bookings.send({
      listed: store.getState().tickets,
      load: freshTickets,
      isSent: (ticket) => isOpen(ticket) && isSame(ticket) && ticket.booking.slotAt === slotAt,
      isEarlierTry: isOpen,
      send: () => change((token) => api.create(token, body), withNew),
    });
  }

  async function cancel(id: string) {
    await cancellations.send({
      about: id,
      listed: [],
      load: freshTickets,
      isSent: (ticket) => ticket.id === id && ticket.booking.status === 'cancelled',
      send: () => change((token) => api.cancel(token, id), withChanged),
    });
  }

  return {
    ...loaded,
    refreshAvailability: availability.load,
    create,
    cancel,

    reset() {
      bookings.forget();
      cancellations.forget();
      loaded.reset();
      availability.reset();
    },
  };
}

/** One that has ended since can't stand for a visit that the rider books now. */
const isOpen = (ticket: RiderTicket) => !isClosed(ticket);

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
