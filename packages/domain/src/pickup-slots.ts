/*
 * Decides which pickup windows of a park day can still be chosen. A window is known outside by an
 * id built from its two clock times, and the lookup rebuilds those ids to find it again. Openness
 * is worked out per window from the day and the current instant; the day as a whole is open when
 * at least one window is.
 */
import { isDayKey, isoWeekdayOf, nskDaysBetween, nskMinuteOfDay, nskMoment } from './park-time';

interface PickupSlot {
  readonly from: string;
  readonly to: string;
}

export const PICKUP_SLOTS: readonly PickupSlot[] = [
  { from: '09:00', to: '12:00' },
  { from: '12:00', to: '15:00' },
  { from: '15:00', to: '17:00' },
];

export function pickupSlotId(slot: PickupSlot): string {
  return `${slot.from}-${slot.to}`;
}

export function pickupSlotLabel(id: string): string {
  return id.replace('-', '–');
}

function findSlot(id: unknown): PickupSlot | undefined {
  return PICKUP_SLOTS.find((slot) => pickupSlotId(slot) === id);
}

export function isPickupSlotId(value: unknown): value is string {
  return findSlot(value) !== undefined;
}

export function isWorkingDay(key: string): boolean {
  // isDayKey comes first so that the weekday is asked only of a real day. ISO weekdays run from 1
  // for Monday, so 5 is Friday.
  return isDayKey(key) && isoWeekdayOf(key) <= 5;
}

export function nearestWorkingDays(keys: readonly string[], count: number): string[] {
  return keys.filter(isWorkingDay).slice(0, Math.max(0, count));
}

/** A window can be chosen until it ends. */
export function isPickupSlotOpen(key: string, id: string, now: number): boolean {
  const slot = findSlot(id);
  if (!slot || !isWorkingDay(key) || !Number.isFinite(now)) return false;
  const daysAhead = nskDaysBetween(now, nskMoment(key, 0));
  // Today a window is open while its end is still ahead: at 12:00 the window to '12:00' compares
  // 720 > 720 and is closed. Later days are open in full, past ones closed.
  return daysAhead === 0 ? minuteOf(slot.to) > nskMinuteOfDay(now) : daysAhead > 0;
}

function minuteOf(clock: string): number {
  const [hours, minutes] = clock.split(':');
  return Number(hours) * 60 + Number(minutes);
}

export function isPickupDayOpen(key: string, now: number): boolean {
  return pickupSlotsFor(key, now).some((slot) => slot.open);
}

export function pickupSlotsFor(
  key: string,
  now: number,
): { id: string; label: string; open: boolean }[] {
  return PICKUP_SLOTS.map((slot) => {
    const id = pickupSlotId(slot);
    return { id, label: pickupSlotLabel(id), open: isPickupSlotOpen(key, id, now) };
  });
}
