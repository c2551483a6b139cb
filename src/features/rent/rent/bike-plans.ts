import type { MeBikeMaintenance } from '@tavo/contract/schemas/me';
import { addDays, daysBetween } from '@tavo/domain/calendar';
import {
  MAINTENANCE_STEP_DAYS,
  type MaintenancePlan,
  maintenanceWhen,
} from '@tavo/domain/maintenance-plan';
import { nskCalendarDay } from '@tavo/domain/rent-terms';
import { unitDisplayTitle } from '@tavo/domain/unit-numbers';
import { isSameDay, parkDayOrNull, type Period } from './park-days';

/** The maintenance of one rented bike, in park days. */
export interface BikePlan {
  key: string;
  title: string | null;
  plan: MaintenancePlan;
  overdue: Date | null;
  inRent: Date[];
  /** The first maintenance after `end`. */
  ifExtended: Date | null;
  lastDone: Date | null;
  /** The end of the bike's own rent, or of the rider's. */
  end: Date;
}

const SERIES_MAX = 60;

/**
 * The most urgent bike first. `mainRentEndsAt` is undefined when the server lists no rents: every
 * bike then goes by the rider's period.
 */
export function bikeMaintenancePlans(
  items: readonly MeBikeMaintenance[],
  period: Period,
  mainRentEndsAt?: number | null,
): BikePlan[] {
  const urgency = ({ overdue, plan }: BikePlan) => (overdue ?? plan.date).getTime();
  return items
    .map((item, index) => {
      const end = ownEnd(item, mainRentEndsAt) ?? period.end;
      return bikePlan(item, index, { start: period.start, end });
    })
    .sort((a, b) => urgency(a) - urgency(b));
}

/** A bike of the main rent has none: of a buyout, only the paid weeks count, not the contract. */
function ownEnd(item: MeBikeMaintenance, mainRentEndsAt?: number | null): Date | null {
  if (mainRentEndsAt === undefined) return null;
  const end = parkDayOrNull(item.rentEndsAt);
  return end && !isSameDay(end, parkDayOrNull(mainRentEndsAt)) ? end : null;
}

function bikePlan(item: MeBikeMaintenance, index: number, period: Period): BikePlan {
  const date = nskCalendarDay(item.dueAt);
  const when = maintenanceWhen(date, period);
  const step = (count: number) => addDays(date, count * MAINTENANCE_STEP_DAYS);
  const fitting = Math.floor(daysBetween(date, period.end) / MAINTENANCE_STEP_DAYS) + 1;
  const length = Math.min(SERIES_MAX, Math.max(0, fitting));
  const isNeeded = when !== 'notNeeded';
  return {
    key: item.unitId ?? `bike-${index}`,
    title: item.bikeTitle === null ? null : unitDisplayTitle(item.bikeTitle),
    plan: { date, when },
    overdue: parkDayOrNull(item.overdueSince),
    inRent: isNeeded ? Array.from({ length }, (_, count) => step(count)) : [],
    ifExtended: isNeeded ? step(length) : null,
    lastDone: parkDayOrNull(item.lastDoneAt),
    end: period.end,
  };
}
