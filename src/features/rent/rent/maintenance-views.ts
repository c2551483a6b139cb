/*
 * Turns the maintenance plans of a rent model into blocks of text with a row of date chips. Each
 * listed bike gets a block, or a single one stands for the rider, and both ways meet in `toBlock`.
 * An overdue date goes before the plan there and sets the date, the badge and the note, while the
 * chips are still marked by the plan's own date. Days are compared by their time, so each date
 * must be a park day.
 */
import { addDays, daysBetween, fmtDayMonth, fmtShort } from '@tavo/domain/calendar';
import { MAINTENANCE_STEP_DAYS, type MaintenancePlan } from '@tavo/domain/maintenance-plan';
import { ru } from '@/i18n';
import { isSameDay } from './park-days';
import { periodEndPhrase, type RentModel } from './rent-model';

const { rent, r2210 } = ru;

export interface MaintenanceChip {
  label: string;
  next: boolean;
  passed: boolean;
  /** After the end of the rent. */
  later: boolean;
}

export type MaintenanceBlockView = { key: string; bike: string | null; note: string } & (
  { kind: 'notNeeded' } | { kind: 'shown'; date: string; badge: string; chips: MaintenanceChip[] }
);

interface BlockInput {
  key: string;
  bike: string | null;
  plan: MaintenancePlan;
  overdue: Date | null;
  timeline: readonly Date[];
  /** The plan counts from this bike's last maintenance, not from the start of the rent. */
  byBike: boolean;
  /**
   * Null stands for the end of the model's own period.
   */
  end: Date | null;
}

/** One block for each bike, or one for the rider where the server doesn't tell the bikes. */
export function toBlocks(model: RentModel): MaintenanceBlockView[] {
  const { bikes, plan, period } = model;
  if (bikes === null) {
    const timeline = toTimeline(period.start, plan.date);
    const overdue = model.maintenanceOverdue;
    return [
      toBlock(model, {
        key: 'client',
        bike: null,
        plan,
        overdue,
        timeline,
        byBike: false,
        end: null,
      }),
    ];
  }
  // An empty list makes no blocks at all, unlike null above. The spread brings the key, plan,
  // overdue day and end of the bike; a bike's name appears only where there are several to tell
  // apart.
  return bikes.map((bike) =>
    toBlock(model, {
      ...bike,
      bike: bikes.length > 1 ? (bike.title ?? r2210.bikeNoTitle) : null,
      timeline: bikeTimeline(bike.plan.date, bike.lastDone),
      byBike: true,
    }),
  );
}

export function toBlock(model: RentModel, input: BlockInput): MaintenanceBlockView {
  const { key, bike, plan, overdue } = input;
  const end = input.end ?? model.period.end;
  // An overdue maintenance is shown even if the plan itself needs none.
  if (plan.when === 'notNeeded' && !overdue) {
    return { kind: 'notNeeded', note: rent.toNotNeeded(fmtDayMonth(end)), key, bike };
  }
  // `periodEndPhrase` speaks of the model's own end, so a bike that ends on another day gets a
  // phrase with its own date.
  const endPhrase = isSameDay(end, model.period.end)
    ? periodEndPhrase(model)
    : rent.calSummary(fmtDayMonth(end));
  const date = fmtDayMonth(overdue ?? plan.date);
  // `next` and `later` exclude each other: a plan day after the end is marked `later` alone. The
  // chip of today isn't `passed` yet.
  return {
    kind: 'shown',
    date,
    badge: badgeOf(input, model.today),
    note: noteOf(input, date, endPhrase),
    chips: input.timeline.map((day) => ({
      label: fmtShort(day),
      next: isSameDay(day, plan.date) && day <= end,
      passed: day < model.today,
      later: day > end,
    })),
    key,
    bike,
  };
}

/**
 * The order matters: an overdue day wins over any plan. The last line is left for a plan that
 * hangs on an extension, as `toBlock` returns earlier for one that isn't needed.
 */
function noteOf({ plan, overdue, byBike }: BlockInput, date: string, endPhrase: string): string {
  if (overdue) return rent.toOverdueNote(date);
  if (plan.when === 'during') return (byBike ? r2210.toDuringBike : rent.toDuring)(endPhrase);
  if (plan.when === 'onPayment') return (byBike ? r2210.toOnPaymentBike : rent.toOnPayment)(date);
  return rent.toIfExtended(endPhrase, date);
}

function badgeOf({ plan, overdue }: BlockInput, today: Date): string {
  if (overdue) return rent.toOverdueBadge;
  if (plan.when === 'ifExtended') return rent.toBadgeIfExtended;
  return toDaysBadge(daysBetween(today, plan.date));
}

/**
 * Days below zero also read as today, so the badge has no negative count.
 */
export function toDaysBadge(days: number): string {
  return days <= 0 ? r2210.toToday : rent.toBadgeIn(days);
}

const stepsFrom = (day: Date, steps: readonly number[]) =>
  steps.map((step) => addDays(day, step * MAINTENANCE_STEP_DAYS));

/** Four steps, from the one before the plan where there is one. */
export function toTimeline(start: Date, planDate: Date): Date[] {
  // Rounding finds the nearest step for a plan day that is off the grid. A plan at step 3 gives
  // steps 2 to 5; one at step 1 gives 1 to 4, because step 0 would be the start of the rent
  // itself.
  const planStep = Math.round(daysBetween(start, planDate) / MAINTENANCE_STEP_DAYS);
  const first = Math.max(1, planStep - 1);
  return stepsFrom(start, [first, first + 1, first + 2, first + 3]);
}

/**
 * Counts from the plan day, not from the start of the rent. The last maintenance, if known, takes
 * the first of the four places.
 */
export function bikeTimeline(planDate: Date, lastDone: Date | null): Date[] {
  return lastDone
    ? [lastDone, ...stepsFrom(planDate, [0, 1, 2])]
    : stepsFrom(planDate, [0, 1, 2, 3]);
}
