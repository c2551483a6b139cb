/** Where a rent stands on a day, counted in calendar days of the park. */
import { daysBetween } from './calendar';
import { knownDay } from './maintenance-plan';
import { isInstant } from './park-time';
import { nskCalendarDay } from './rent-terms';

/** A running rent with this many days left is about to end. */
export const RENT_ENDING_DAYS = 1;

export interface RentPeriod {
  start: Date;
  end: Date;
  /** Monthly renewals. */
  months: number;
}

export type Period = Pick<RentPeriod, 'start' | 'end'>;

export interface RentDayState {
  status: 'upcoming' | 'active' | 'lastDay' | 'overdue';
  daysUsed: number;
  daysLeft: number;
  progressPercent: number;
  overdueDays: number;
}

export interface RentStatusView {
  status: 'none' | 'prepaid' | 'active' | 'ending' | 'overdue';
  endsAt: number | null;
  maintenanceDueAt: number | null;
  daysLeft: number | null;
  overdueDays: number;
  /** Both the first and the last day counted. */
  termDays: number | null;
  maintenanceInDays: number | null;
}

/**
 * Places a day within a period. The end day still belongs to the rent: with an end on day 8, that
 * day is 'lastDay' and day 11 is overdue by 3.
 */
export function rentState(period: Period, today: Date): RentDayState {
  const day = knownDay(today);
  // A rent that ends on its starting day counts as one day, so the days left before it begins are
  // 1 and not 0.
  const total = Math.max(1, daysBetween(period.start, period.end));
  const used = daysBetween(period.start, day);
  const overdueDays = daysBetween(period.end, day);
  if (used < 0) {
    return { status: 'upcoming', daysUsed: 0, daysLeft: total, progressPercent: 0, overdueDays: 0 };
  }
  // Returning here from the end day on keeps the days left below from reaching zero or going
  // negative.
  if (overdueDays >= 0) {
    const status = overdueDays === 0 ? 'lastDay' : 'overdue';
    return { status, daysUsed: total, daysLeft: 0, progressPercent: 100, overdueDays };
  }
  return {
    status: 'active',
    daysUsed: used,
    daysLeft: total - used,
    progressPercent: Math.round((used * 100) / total),
    overdueDays: 0,
  };
}

type MaybeInstant = number | null | undefined;

interface StatusDates {
  startedAt: MaybeInstant;
  endsAt: MaybeInstant;
  maintenanceDueAt: MaybeInstant;
}

/**
 * Instants are first turned into park calendar days, so the hour at which a rent starts or ends
 * has no effect on the counts.
 */
export function rentStatusByDates(dates: StatusDates, now: number): RentStatusView {
  const today = nskCalendarDay(now);
  const { startedAt, endsAt } = dates;
  const maintenanceDueAt = isInstant(dates.maintenanceDueAt) ? dates.maintenanceDueAt : null;
  // Worked out before the rent dates are tested, because both results below include it.
  const maintenance = {
    maintenanceDueAt,
    maintenanceInDays:
      maintenanceDueAt === null ? null : daysBetween(today, nskCalendarDay(maintenanceDueAt)),
  };
  // One missing date is enough for 'none', and then a known endsAt is not passed on either.
  if (!isInstant(startedAt) || !isInstant(endsAt)) {
    return {
      status: 'none',
      endsAt: null,
      daysLeft: null,
      overdueDays: 0,
      termDays: null,
      ...maintenance,
    };
  }
  const period = { start: nskCalendarDay(startedAt), end: nskCalendarDay(endsAt) };
  const state = rentState(period, today);
  return {
    status: shownStatus(state),
    endsAt,
    daysLeft: state.daysLeft,
    overdueDays: state.overdueDays,
    termDays: daysBetween(period.start, period.end) + 1,
    ...maintenance,
  };
}

function shownStatus(state: RentDayState): RentStatusView['status'] {
  if (state.status === 'upcoming') return 'prepaid';
  if (state.status === 'overdue') return 'overdue';
  // 'lastDay' has no branch of its own: it has 0 days left and so comes out as 'ending', like a
  // running rent with 1 day left.
  return state.daysLeft <= RENT_ENDING_DAYS ? 'ending' : 'active';
}

interface CrmBikeRent {
  startsAt: number | null;
  endsAt: number | null;
  overdue: boolean;
}

/** The park's records may call a rent overdue before its last day. */
export function crmBikeRentStatus(bike: CrmBikeRent, now: number): RentStatusView {
  // Without a start the end stands in for it, giving termDays of 1; if both are null the view
  // stays 'none'.
  const startedAt = bike.startsAt ?? bike.endsAt;
  const view = rentStatusByDates({ startedAt, endsAt: bike.endsAt, maintenanceDueAt: null }, now);
  // Only the status is replaced. The days are still those counted from the dates, so an overdue
  // rent can show days left, or null when dates are missing.
  return bike.overdue ? { ...view, status: 'overdue' } : view;
}
