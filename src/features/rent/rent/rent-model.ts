/*
 * Works out what the screens need to know of a rent: its period, the state of the day, the weekly
 * buyout, the maintenance and the calendar's bounds. Timestamps become park days first, and the
 * rest is computed from those days. The buyout comes before the maintenance and the state, because
 * a paid-off one overrides both. The model depends only on the rider and the time passed in, and
 * the phrase helpers read it afterwards.
 */
import type { Me } from '@tavo/contract/schemas/me';
import { daysBetween, fmtDayMonth, fmtShort, plural } from '@tavo/domain/calendar';
import {
  MAINTENANCE_STEP_DAYS,
  maintenanceDates,
  type MaintenancePlan,
  maintenancePlan,
} from '@tavo/domain/maintenance-plan';
import { type RentDayState, rentState } from '@tavo/domain/rent-status';
import { nskCalendarDay } from '@tavo/domain/rent-terms';
import { capitalize } from '@tavo/domain/text';
import { ru } from '@/i18n';
import { bikeMaintenancePlans, type BikePlan } from './bike-plans';
import { distinctDays, parkDayOrNull, type Period } from './park-days';
import { type WeeklyBuyout, weeklyBuyout } from './weekly-buyout';

interface Maintenance {
  plan: MaintenancePlan;
  maintenanceOverdue: Date | null;
  maintenanceInRent: Date[];
  maintenanceIfExtended: Date | null;
  /** Null when the server plans for the rider, not for each bike. */
  bikes: BikePlan[] | null;
}

/** The rider's current rent. Every date in it is a park day. */
export interface RentModel extends Maintenance {
  today: Date;
  /** A weekly rent ends on the day up to which it is paid. */
  period: Period;
  state: RentDayState;
  /** The calendar's bounds, as `monthIndex` counts. */
  firstMonth: number;
  lastMonth: number;
  weekly: WeeklyBuyout | null;
}

/** Null unless both dates of the rent are known. */
export function rentModel(me: Me, now: number): RentModel | null {
  if (me.rentStartedAt === null || me.rentEndsAt === null) return null;
  const today = nskCalendarDay(now);
  const period = rentDays(me.rentStartedAt, me.rentEndsAt);
  const weekly = weeklyBuyout(me, period, today);
  const planned = maintenanceOf(me, period, today);
  const maintenance = weekly?.isPaidOff ? withoutPayments(planned) : planned;
  // The calendar reaches to the latest of these days. Today stands in for a missing maintenance
  // day, which can't move the maximum as today is in the list anyway.
  const lastDays = [
    weekly?.contract?.contractEnd ?? period.end,
    maintenance.maintenanceIfExtended ?? today,
    today,
  ];
  // A buyout counts its days from `weekStart`, not from the start of the rent, so progress covers
  // the weeks still running. Paid up to 22 September and seen on the 10th, it runs from the 8th.
  return {
    today,
    period,
    state: weekly?.isPaidOff
      ? paidOffState(period, today)
      : rentState({ start: weekly?.weekStart ?? period.start, end: period.end }, today),
    ...maintenance,
    firstMonth: Math.min(
      monthIndex(weekly?.contract?.contractStart ?? period.start),
      monthIndex(today),
    ),
    lastMonth: Math.max(...lastDays.map(monthIndex)),
    weekly,
  };
}

export function rentDays(rentStartedAt: number, rentEndsAt: number): Period {
  return { start: nskCalendarDay(rentStartedAt), end: nskCalendarDay(rentEndsAt) };
}

/**
 * One number for year and month, so months can be compared and stepped by plain arithmetic:
 * December 2026 is 24323 and January 2027 is 24324. It reads the device's local fields, which
 * suits park days.
 */
export function monthIndex(date: Date): number {
  return date.getFullYear() * 12 + date.getMonth();
}

export function periodEndPhrase({ period, weekly }: RentModel): string {
  return (weekly ? ru.weekly221 : ru.rent).calSummary(fmtDayMonth(period.end));
}

/** What stands at the end of a rent's progress bar. */
export function leftText({ state, period, weekly }: RentModel): string {
  // Has to come before the switch: the state of a paid-off buyout is active with no days left, and
  // would be worded as a running rent.
  if (weekly?.isPaidOff) return capitalize(ru.buyout226.allPaid);
  switch (state.status) {
    case 'overdue':
      return ru.home.barOverdue(state.overdueDays, plural(state.overdueDays, ...ru.home.dayWords));
    case 'lastDay':
      return weekly ? ru.weekly221.lastDay : ru.home.barLastDay;
    case 'upcoming':
      return ru.home.barUpcoming(fmtShort(period.start));
    case 'active':
      return ru.home.barLeft(state.daysLeft);
  }
}

/**
 * The end of the period is ignored, so a paid-off buyout can't become overdue. Only the used days
 * are counted, and not below zero for a rent that starts later.
 */
function paidOffState({ start }: Period, today: Date): RentDayState {
  const daysUsed = Math.max(0, daysBetween(start, today));
  return { status: 'active', daysUsed, daysLeft: 0, progressPercent: 100, overdueDays: 0 };
}

/** Maintenance that no payment or extension decides about. */
function withoutPayments({ plan, bikes, ...maintenance }: Maintenance): Maintenance {
  // Generic, so that a bike's plan keeps its type and further fields while `when` is replaced.
  const during = <Planned extends MaintenancePlan>(one: Planned) => ({
    ...one,
    when: 'during' as const,
  });
  // The overdue day and the days within the rent pass through unchanged. Null `bikes` must stay
  // null, as an empty list would mean that no bike needs maintenance.
  return {
    ...maintenance,
    plan: during(plan),
    maintenanceIfExtended: null,
    bikes: bikes && bikes.map((bike) => ({ ...bike, plan: during(bike.plan) })),
  };
}

function maintenanceOf(me: Me, period: Period, today: Date): Maintenance {
  // Needed in both branches: with an empty list of bikes its date still fills the plan.
  const plan = maintenancePlan(period, me.maintenanceDone, today);
  if (!me.bikeMaintenance) {
    // Only whole steps inside the rent count: with steps of 14 days, 28 days make two and 27 make
    // one.
    const steps = Math.floor(daysBetween(period.start, period.end) / MAINTENANCE_STEP_DAYS);
    return {
      plan,
      maintenanceOverdue: parkDayOrNull(me.maintenanceOverdueSince),
      maintenanceInRent: maintenanceDates(period.start, steps),
      maintenanceIfExtended: plan.when === 'ifExtended' ? plan.date : null,
      bikes: null,
    };
  }
  // Undefined means no list of rents, null a list without a main rent or without its end. The two
  // must stay apart: a bike follows the period in the first case and keeps its own end in the
  // second.
  const mainRentEndsAt = me.rents && (me.rents.find(({ main }) => main)?.endsAt ?? null);
  const bikes = bikeMaintenancePlans(me.bikeMaintenance, period, mainRentEndsAt);
  // The bikes come with the most urgent first, so the first plan stands for the rent.
  // `distinctDays` sorts ascending, so its first day is the earliest, and for an empty list there
  // is none, which becomes null.
  return {
    plan: bikes[0]?.plan ?? { date: plan.date, when: 'notNeeded' },
    maintenanceOverdue: distinctDays(bikes.map((bike) => bike.overdue))[0] ?? null,
    maintenanceInRent: distinctDays(bikes.flatMap((bike) => bike.inRent)),
    maintenanceIfExtended: distinctDays(bikes.map((bike) => bike.ifExtended))[0] ?? null,
    bikes,
  };
}
