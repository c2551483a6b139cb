/** A bike out on rent is due for maintenance every two weeks, counted in park days. */
import { MAINTENANCE_STEP_DAYS } from './maintenance-plan';
import { DAY_MS, isInstant, nskDaysBetween, nskDayStart } from './park-time';

/** How many days before its due day a maintenance may be marked. */
export const MAINTENANCE_SOON_DAYS = 3;
export const MAINTENANCE_MISSED_AFTER_DAYS = 1;

interface RentedBike {
  issuedAt: number | null;
  lastDoneAt: number | null;
}

export interface BikeMaintenanceDate {
  dueAt: number;
  inDays: number;
  overdueSince: number | null;
  lastDoneAt: number | null;
}

export type MaintenanceRefusal = 'no_rental' | 'not_due' | 'already_done';

/** The bike's last mark, unless it was made before the bike was issued to this rider. */
export function bikeMarkInRent({ issuedAt, lastDoneAt }: RentedBike): number | null {
  if (!isInstant(issuedAt) || !isInstant(lastDoneAt)) return null;
  return lastDoneAt >= issuedAt ? lastDoneAt : null;
}

export function bikeMaintenanceAt(bike: RentedBike, now: number): BikeMaintenanceDate | null {
  if (!isInstant(bike.issuedAt) || !isInstant(now)) return null;
  const lastDoneAt = bikeMarkInRent(bike);
  const countedFrom = lastDoneAt ?? bike.issuedAt;
  const stepsReached = Math.floor(nskDaysBetween(countedFrom, now) / MAINTENANCE_STEP_DAYS);
  const dueInDays = Math.max(1, stepsReached) * MAINTENANCE_STEP_DAYS;
  const dueAt = nskDayStart(countedFrom) + dueInDays * DAY_MS;
  const inDays = nskDaysBetween(now, dueAt);
  return { dueAt, inDays, overdueSince: isMissed(inDays) ? dueAt : null, lastDoneAt };
}

export function isMissed(inDays: number): boolean {
  return inDays <= -MAINTENANCE_MISSED_AFTER_DAYS;
}

/** Why a maintenance can't be marked as done now, or null when it can. */
export function bikeMaintenanceRefusal(bike: RentedBike, now: number): MaintenanceRefusal | null {
  const at = bikeMaintenanceAt(bike, now);
  if (!at) return 'no_rental';
  if (at.inDays <= MAINTENANCE_SOON_DAYS) return null;
  return at.lastDoneAt === null ? 'not_due' : 'already_done';
}

export function earliestBikeMaintenance<T extends { at: Pick<BikeMaintenanceDate, 'dueAt'> }>(
  items: readonly T[],
): T | null {
  return items.reduce<T | null>(
    (earliest, item) => (earliest && earliest.at.dueAt <= item.at.dueAt ? earliest : item),
    null,
  );
}

export function maintenanceMarkText(next: string | null): string {
  const text = next?.trim();
  return text ? `ТО пройдено. К следующему ТО: ${text}` : 'ТО пройдено.';
}
