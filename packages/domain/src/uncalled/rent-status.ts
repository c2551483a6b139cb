/*
 * Derives a rent's status from its dates, or from its start and number of renewals when no more is
 * known. Calendar days go into the period arithmetic, and parkDayStart turns them back into
 * instants for rentStatusByDates. riderRentStatus takes its period from the given dates but its
 * maintenance date from the rider's record.
 */
import { addDays, addMonths } from '../calendar';
import { knownDay, nextMaintenance, wholeCount } from '../maintenance-plan';
import { isInstant, NSK_OFFSET_MS } from '../park-time';
import {
  type Period,
  rentState,
  type RentPeriod,
  rentStatusByDates,
  type RentStatusView,
} from '../rent-status';
import type { RentDates } from './rent-terms';
import { nskCalendarDay } from '../rent-terms';

export function rentPeriod(start: Date, renewals: number): RentPeriod {
  const first = knownDay(start);
  const months = wholeCount(renewals);
  // The end is the last day of the rent, inclusive: a start on 10 March gives 9 April, and two
  // renewals move it to 9 June.
  const firstEnd = addDays(addMonths(first, 1), -1);
  return { start: first, end: addMonths(firstEnd, months), months };
}

export const rentStatus = (period: Period, today: Date) => rentState(period, today).status;
export const daysLeft = (period: Period, today: Date) => rentState(period, today).daysLeft;
export const daysUsed = (period: Period, today: Date) => rentState(period, today).daysUsed;
export const progressPercent = (period: Period, today: Date) =>
  rentState(period, today).progressPercent;
export const overdueDays = (period: Period, today: Date) => rentState(period, today).overdueDays;

interface RiderRent {
  rentStartedAt: number | null;
  renewals: number;
  maintenanceDone: number;
}

/** The status of a monthly rent that is known by its start and renewals only. */
export function rentStatusAt(me: RiderRent, now: number): RentStatusView {
  // Without a valid start nothing can be derived, so all three dates go in as null.
  if (!isInstant(me.rentStartedAt)) {
    return rentStatusByDates({ startedAt: null, endsAt: null, maintenanceDueAt: null }, now);
  }
  const period = rentPeriod(nskCalendarDay(me.rentStartedAt), me.renewals);
  const next = nextMaintenance(period.start, me.maintenanceDone, nskCalendarDay(now));
  return rentStatusByDates(
    {
      startedAt: parkDayStart(period.start),
      endsAt: parkDayStart(period.end),
      maintenanceDueAt: parkDayStart(next),
    },
    now,
  );
}

function parkDayStart(day: Date): number {
  // Takes the local year, month and day as a plain calendar day, then finds when that day begins
  // at the park's offset. The process's own time zone doesn't shift the result.
  return Date.UTC(day.getFullYear(), day.getMonth(), day.getDate()) - NSK_OFFSET_MS;
}

export function riderRentStatus(
  me: RiderRent,
  dates: Pick<RentDates, 'startsAt' | 'endsAt'>,
  now: number,
): RentStatusView {
  const { maintenanceDueAt } = rentStatusAt(me, now);
  // When only the end is known, it stands in for the start too.
  const startedAt = dates.startsAt ?? dates.endsAt;
  return rentStatusByDates({ startedAt, endsAt: dates.endsAt, maintenanceDueAt }, now);
}
