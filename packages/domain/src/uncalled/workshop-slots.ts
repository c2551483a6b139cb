/** Workshop slots by whole hours or minutes, counted in the device's own calendar. */
import {
  addDays,
  fmtShort,
  fmtTime,
  isValidDate,
  startOfDay,
  WEEKDAYS_SHORT,
  weekdayIndex,
} from '../calendar';
import { MINUTE_MS } from '../park-time';
import { capitalize } from '../text';
import { DEFAULT_CLOSE_MIN, DEFAULT_OPEN_MIN, HOURS_STEP_MIN } from '../workshop-hours';
import type { BookingSlot } from '../workshop-grid';

export const DEFAULT_LEAD_TIME_MINUTES = 120;
export const DEFAULT_WEEKDAY_HOURS: readonly number[] = [9, 12, 15];
export const DEFAULT_SATURDAY_HOURS: readonly number[] = [];
export const DEFAULT_SUNDAY_HOURS: readonly number[] = [];
export const DEFAULT_MIN_SLOTS = 6;
export const DEFAULT_MAX_SLOTS = 8;
export const DEFAULT_INITIAL_HORIZON_DAYS = 7;
export const DEFAULT_MAX_HORIZON_DAYS = 30;

/**
 * Fixed, so a lead time given in the options for building slots does not change how long a picked
 * slot stays valid.
 */
const STILL_VALID_LEAD_MS = 120 * MINUTE_MS;

export interface SlotOptions {
  leadTimeMinutes?: number;
  weekdayHours?: readonly number[];
  saturdayHours?: readonly number[];
  /**
   * Sunday needs this to be true and hours in `sundayHours` too, since the default list for Sunday
   * is empty.
   */
  sundayOpen?: boolean;
  sundayHours?: readonly number[];
  /** Minutes of the day, in place of `weekdayHours`. */
  weekdayMinutes?: readonly number[];
  /** The search goes on, up to `maxHorizonDays`, until it finds this many. */
  minSlots?: number;
  maxSlots?: number;
  initialHorizonDays?: number;
  maxHorizonDays?: number;
}

/** Every opening minute of a default working day, the closing one included. */
export const GRID_DAY_MINUTES: readonly number[] = Array.from(
  { length: (DEFAULT_CLOSE_MIN - DEFAULT_OPEN_MIN) / HOURS_STEP_MIN + 1 },
  (_, step) => DEFAULT_OPEN_MIN + step * HOURS_STEP_MIN,
);

/**
 * Offsets 0 to 21 cover 22 days with at most 16 weekdays, so 16 * 33 = 528 slots stay below the
 * cap of 21 * 33 = 693. A minimum of 0 keeps the horizon from growing.
 */
export const GRID_SLOT_OPTIONS: SlotOptions = {
  initialHorizonDays: 21,
  maxHorizonDays: 21,
  minSlots: 0,
  maxSlots: 21 * GRID_DAY_MINUTES.length,
  weekdayMinutes: GRID_DAY_MINUTES,
};

/**
 * A value that is missing or not whole gives the fallback; a whole one below the minimum is raised
 * to it. For maxSlots, 2.5 gives 8 and 0 gives 1.
 */
function wholeNumber(value: unknown, fallback: number, minimum = 0): number {
  return Number.isInteger(value) ? Math.max(minimum, value as number) : fallback;
}

/**
 * The fallback is for a value that is no array. An array whose items are all unusable gives an
 * empty list, which means no slots. The result is ascending and without duplicates, and buildSlots
 * relies on that order.
 */
function wholeNumbers<T>(value: unknown, below: number, fallback: T): number[] | T {
  if (!Array.isArray(value)) return fallback;
  const valid = (value as unknown[]).filter(
    (item): item is number => Number.isInteger(item) && Number(item) >= 0 && Number(item) < below,
  );
  return [...new Set(valid)].sort((a, b) => a - b);
}

/** The hours of the day's slots. */
export function workingHours(date: Date, options: SlotOptions = {}): readonly number[] {
  if (!isValidDate(date)) return [];
  const weekday = date.getDay();
  if (weekday === 0) {
    // Hours given for Sunday are ignored unless it is explicitly open.
    if (options.sundayOpen !== true) return [];
    return wholeNumbers(options.sundayHours, 24, DEFAULT_SUNDAY_HOURS);
  }
  if (weekday === 6) return wholeNumbers(options.saturdayHours, 24, DEFAULT_SATURDAY_HOURS);
  return wholeNumbers(options.weekdayHours, 24, DEFAULT_WEEKDAY_HOURS);
}

/** The minutes of the day of its slots. */
export function workingMinutes(date: Date, options: SlotOptions = {}): readonly number[] {
  const isWeekday = isValidDate(date) && date.getDay() >= 1 && date.getDay() <= 5;
  // Null tells "no minutes given" from an empty list: the former goes on to the hours, the latter
  // leaves the weekday without slots. Weekends go by their hours in any case.
  const minutes = isWeekday ? wholeNumbers(options.weekdayMinutes, 1440, null) : null;
  return minutes ?? workingHours(date, options).map((hour) => hour * 60);
}

/**
 * Uses local date parts, since the UTC date can be a day off. Padding gives four-digit years a
 * fixed width of ten characters, which the picker counts on when it cuts the day out of a slot id.
 */
export function dayKey(date: Date): string {
  const year = String(date.getFullYear()).padStart(4, '0');
  const month = String(date.getMonth() + 1).padStart(2, '0');
  return `${year}-${month}-${String(date.getDate()).padStart(2, '0')}`;
}

/**
 * The picker and the workweek grid put the same id together themselves to look slots up, so a
 * change of format has to be made there too.
 */
export function slotId(date: Date): string {
  return `${dayKey(date)}T${fmtTime(date)}`;
}

export function slotLabel(date: Date): string {
  const weekday = capitalize(WEEKDAYS_SHORT[weekdayIndex(date)] ?? '');
  return `${weekday}, ${fmtShort(date)} · ${fmtTime(date)}`;
}

/** The local time at a minute of a day; by the clock, also on a day of 23 or 25 hours. */
function atMinute(day: Date, minute: number): Date {
  // A copy, because setHours changes the date it is called on.
  const at = new Date(day);
  // Minutes above 59 carry over into hours, so 615 becomes 10:15. Adding 615 minutes to midnight
  // would miss by an hour on a day when the clocks change early.
  at.setHours(0, minute, 0, 0);
  return at;
}

/** The bookable start times after `now`, earliest first. */
export function buildSlots(now: Date, options: SlotOptions = {}): BookingSlot[] {
  if (!isValidDate(now)) return [];
  const lead = wholeNumber(options.leadTimeMinutes, DEFAULT_LEAD_TIME_MINUTES);
  const minSlots = wholeNumber(options.minSlots, DEFAULT_MIN_SLOTS);
  const maxSlots = wholeNumber(options.maxSlots, DEFAULT_MAX_SLOTS, 1);
  const initialDays = wholeNumber(options.initialHorizonDays, DEFAULT_INITIAL_HORIZON_DAYS);
  // A maximum below the initial horizon is lifted to it, so growing can't shorten the search.
  const maxDays = Math.max(
    initialDays,
    wholeNumber(options.maxHorizonDays, DEFAULT_MAX_HORIZON_DAYS),
  );
  const earliest = now.getTime() + lead * MINUTE_MS;
  const today = startOfDay(now);

  const found: Date[] = [];
  let horizon = initialDays;
  for (let offset = 0; offset <= horizon; offset++) {
    const day = addDays(today, offset);
    for (const minute of workingMinutes(day, options)) {
      const at = atMinute(day, minute);
      // Strictly later: a slot exactly at the end of the lead time is not offered.
      if (at.getTime() > earliest) found.push(at);
    }
    // Checked on the last day of the horizon, and the loop then reads the new limit. By default it
    // can go 7, 14, 21, 28, 30; at the maximum it stays the same and the loop ends, even with too
    // few slots.
    if (offset === horizon && found.length < minSlots) horizon = Math.min(maxDays, horizon + 7);
  }
  // Days and minutes were walked in ascending order, so the cut keeps the earliest slots.
  return found.slice(0, maxSlots).map((at) => ({ id: slotId(at), at, label: slotLabel(at) }));
}

/**
 * Takes any value as the id; one that is not a string simply finds nothing.
 */
export function findSlot(slots: readonly BookingSlot[], id: unknown): BookingSlot | null {
  return slots.find((slot) => slot.id === id) ?? null;
}

/** A slot picked a while ago can still be booked. */
export function isSlotStillValid(slot: BookingSlot | null, now: Date): boolean {
  return slot !== null && slot.at.getTime() > now.getTime() + STILL_VALID_LEAD_MS;
}
