import { addDays, daysBetween, isValidDate, startOfDay } from './calendar';

export const MAINTENANCE_STEP_DAYS = 14;

export interface MaintenancePlan {
  date: Date;
  when: 'notNeeded' | 'during' | 'onPayment' | 'ifExtended';
}

/** The start of a day; a broken date counts as 1 January 1970. */
export function knownDay(date: Date): Date {
  return startOfDay(isValidDate(date) ? date : new Date(1970, 0, 1));
}

export function wholeCount(value: number): number {
  return Number.isInteger(value) && value >= 0 ? value : 0;
}

function stepDate(start: Date, step: number): Date {
  return addDays(start, step * MAINTENANCE_STEP_DAYS);
}

export function maintenanceDates(start: Date, count: number): Date[] {
  const first = knownDay(start);
  return Array.from({ length: wholeCount(count) }, (_, index) => stepDate(first, index + 1));
}

/** On a step's own day the next one is already planned; recorded visits move the plan on. */
export function nextMaintenance(start: Date, done: number, today: Date): Date {
  const first = knownDay(start);
  const daysPassed = Math.max(0, daysBetween(first, knownDay(today)));
  const stepsReached = Math.floor(daysPassed / MAINTENANCE_STEP_DAYS);
  return stepDate(first, Math.max(stepsReached, wholeCount(done)) + 1);
}

export function maintenancePlan(
  period: { start: Date; end: Date },
  done: number,
  today: Date,
): MaintenancePlan {
  const date = nextMaintenance(period.start, done, today);
  return { date, when: maintenanceWhen(date, period) };
}

/** Where a maintenance day lies in a rent; a rent shorter than one step needs none. */
export function maintenanceWhen(
  date: Date,
  period: { start: Date; end: Date },
): MaintenancePlan['when'] {
  if (daysBetween(period.start, period.end) < MAINTENANCE_STEP_DAYS) return 'notNeeded';
  const daysToEnd = daysBetween(date, period.end);
  if (daysToEnd === 0) return 'onPayment';
  return daysToEnd > 0 ? 'during' : 'ifExtended';
}
