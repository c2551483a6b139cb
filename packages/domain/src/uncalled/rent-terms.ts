import { rentEndByTerm } from '../rent-terms';
import { nskMoment, DAY_MS } from '../park-time';
import { orderDateParts } from '../orders';
import { isRentTerm, type RentTerm } from '../tariffs';

export interface RentDates {
  startsAt: number | null;
  endsAt: number | null;
  term: RentTerm | null;
  /** `crm`: from the park's records; `order`: estimated from a booked order. */
  source: 'crm' | 'order' | 'none';
}

/** When the day of an order begins in the park. */
export function orderStartMs(startDate: string | null): number | null {
  return startDate !== null && orderDateParts(startDate) ? nskMoment(startDate, 0) : null;
}

interface BookedOrder {
  term: RentTerm;
  startDate: string | null;
}

/** The dates of a rent that the park's records don't have yet, until a day after its end. */
export function issuedRentEstimate(order: BookedOrder | null, now: number): RentDates | null {
  if (!order || !isRentTerm(order.term)) return null;
  const startsAt = orderStartMs(order.startDate);
  if (startsAt === null) return null;
  const endsAt = rentEndByTerm(startsAt, order.term);
  return now < endsAt + DAY_MS ? { startsAt, endsAt, term: order.term, source: 'order' } : null;
}

export function currentRentDates(
  known: Omit<RentDates, 'source'> | null,
  estimate: RentDates | null,
): RentDates {
  if (known) {
    const { startsAt, endsAt, term } = known;
    return { startsAt, endsAt, term, source: 'crm' };
  }
  return estimate ?? { startsAt: null, endsAt: null, term: null, source: 'none' };
}
