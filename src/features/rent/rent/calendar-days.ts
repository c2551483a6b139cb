/*
 * Builds the cells of a month's calendar and the words that describe them. `calendarMonth` takes
 * the dates from the rent model, and `buildCalendar` gives each day its kind and marks, by the
 * plain rules or, under a buyout contract, by those of the contract. `weekRows` then cuts the list
 * into weeks, and `dayLabel` puts a cell into words. Days are compared as local midnights, so the
 * dates passed in have to be park days of the same form.
 */
import { MONTHS_GEN, MONTHS_NOM, weekdayIndex } from '@tavo/domain/calendar';
import { ru } from '@/i18n';
import { isSameDay } from './park-days';
import type { RentModel } from './rent-model';
import type { BuyoutContract } from './weekly-buyout';

const { rent, buyout226 } = ru;

/**
 * `end` and `overdue` come just from a plain rent and `unpaid` just from a buyout contract;
 * `blank` marks the filler cells.
 */
export type DayKind = 'blank' | 'past' | 'future' | 'end' | 'overdue' | 'outside' | 'unpaid';

export interface CalendarDay {
  /** The day of the month; null in a blank cell. */
  n: number | null;
  kind: DayKind;
  isToday: boolean;
  isMaintenance: boolean;
  isMaintenanceIfExtended: boolean;
  // Only under a buyout contract:
  payment?: 'paid' | 'overdue' | 'unpaid' | null;
  isNextPayment?: boolean;
  contractEdge?: 'start' | 'end' | null;
}

/** All dates are park days. */
interface CalendarInput {
  year: number;
  /** 0 to 11. */
  month: number;
  start: Date;
  end: Date;
  maintenance: readonly Date[];
  maintenanceIfExtended: Date | null;
  today: Date;
  buyout: BuyoutContract | null;
}

/**
 * One object stands for all blank cells, so it must not be changed in place.
 */
export const BLANK_DAY: CalendarDay = {
  n: null,
  kind: 'blank',
  isToday: false,
  isMaintenance: false,
  isMaintenanceIfExtended: false,
};

const WEEK_DAYS = 7;

/**
 * `index` counts months through the years as year * 12 + month: 24320 gives the year 2026 and
 * month 8, September.
 */
export function calendarMonth(model: RentModel, index: number, today: Date) {
  const year = Math.floor(index / 12);
  const month = index % 12;
  return {
    title: `${MONTHS_NOM[month]} ${year}`,
    days: buildCalendar({
      year,
      month,
      ...model.period,
      maintenance: model.maintenanceInRent,
      maintenanceIfExtended: model.maintenanceIfExtended,
      today,
      buyout: model.weekly?.contract ?? null,
    }),
  };
}

/** The days of a month, after the blanks that bring its first day under its weekday. */
export function buildCalendar(input: CalendarInput): CalendarDay[] {
  const { year, month, buyout } = input;
  // Weeks start on Monday: a month that begins on a Sunday gets 6 blanks.
  const blanks = Array<CalendarDay>(weekdayIndex(new Date(year, month, 1))).fill(BLANK_DAY);
  // Day 0 of the next month is the last day of this one. December works too, as month 12 rolls
  // over into January.
  const length = new Date(year, month + 1, 0).getDate();
  const days = Array.from({ length }, (_, index): CalendarDay => {
    const day = new Date(year, month, index + 1);
    return {
      n: index + 1,
      isToday: isSameDay(day, input.today),
      isMaintenance: input.maintenance.some((planned) => isSameDay(day, planned)),
      isMaintenanceIfExtended: isSameDay(day, input.maintenanceIfExtended),
      ...(buyout ? contractMarks(day, input, buyout) : { kind: plainKind(day, input) }),
    };
  });
  return [...blanks, ...days];
}

/**
 * The order decides: the end day stays `end` even when it is today or long past. After it, days up
 * to and including today are overdue. The start limits past days alone, so on the 2nd a rent from
 * the 3rd to the 6th already shows the 2nd as `future`.
 */
function plainKind(day: Date, { start, end, today }: CalendarInput): DayKind {
  if (isSameDay(day, end)) return 'end';
  if (day > end) return day <= today ? 'overdue' : 'outside';
  if (day >= today) return 'future';
  return day >= start ? 'past' : 'outside';
}

function contractMarks(day: Date, { end, today }: CalendarInput, contract: BuyoutContract) {
  const { contractStart, contractEnd, paymentDays, nextPayment } = contract;
  // The paid period's end is itself the first unpaid day, unless the period reaches the contract's
  // end. Then everything is paid, the last day included.
  const isPaid = day < end || end >= contractEnd;
  // Today has not passed yet, so an unpaid payment due today is `unpaid` and turns `overdue`
  // tomorrow.
  const hasPassed = day < today;

  function kind(): DayKind {
    // Both edges belong to the contract. This check comes first, or a day after the contract could
    // be called unpaid.
    if (day < contractStart || day > contractEnd) return 'outside';
    if (!isPaid) return 'unpaid';
    return hasPassed ? 'past' : 'future';
  }

  function payment(): CalendarDay['payment'] {
    if (!paymentDays.some((due) => isSameDay(day, due))) return null;
    if (isPaid) return 'paid';
    return hasPassed ? 'overdue' : 'unpaid';
  }

  function contractEdge(): CalendarDay['contractEdge'] {
    if (isSameDay(day, contractStart)) return 'start';
    return isSameDay(day, contractEnd) ? 'end' : null;
  }

  return {
    kind: kind(),
    payment: payment(),
    isNextPayment: isSameDay(day, nextPayment),
    contractEdge: contractEdge(),
  };
}

/**
 * 37 cells make 6 rows of 7, and the last 5 places take the filler. Full rows keep the columns
 * aligned.
 */
export function weekRows<Day>(days: readonly Day[], filler: Day): Day[][] {
  return Array.from({ length: Math.ceil(days.length / WEEK_DAYS) }, (_, row) =>
    Array.from({ length: WEEK_DAYS }, (_, column) => days[row * WEEK_DAYS + column] ?? filler),
  );
}

/**
 * `outside` and `blank` have no words here, so they add nothing to a label.
 */
const KIND_FACTS: Partial<Record<DayKind, string>> = {
  past: rent.dayPast,
  future: rent.dayFuture,
  end: rent.dayEnd,
  overdue: rent.dayOverdue,
  unpaid: buyout226.dayUnpaid,
};
const EDGE_FACTS = { start: buyout226.dayContractStart, end: buyout226.dayContractEnd };
const PAYMENT_FACTS = {
  paid: buyout226.dayPaymentPaid,
  overdue: buyout226.dayPaymentOverdue,
  unpaid: buyout226.dayPaymentDue,
};

/** What a screen reader says of a cell. */
export function dayLabel(day: CalendarDay, month: number): string {
  if (day.n === null) return '';
  // The facts are read out in this order. The next payment replaces the payment's own state, so a
  // day is not announced as a payment twice. Marks that are unset give falsy values, which the
  // filter drops.
  const facts = [
    KIND_FACTS[day.kind],
    day.contractEdge && EDGE_FACTS[day.contractEdge],
    day.isNextPayment ? buyout226.dayNextPayment : day.payment && PAYMENT_FACTS[day.payment],
    day.isMaintenance && rent.dayMaintenance,
    day.isMaintenanceIfExtended && rent.dayMaintenanceIfExtended,
    day.isToday && rent.dayToday,
  ].filter(Boolean);
  const date = `${day.n} ${MONTHS_GEN[month]}`;
  return facts.length > 0 ? `${date} — ${facts.join(', ')}` : date;
}
