/** When the workshop takes visits: a weekly pattern with dated exceptions, all in park time. */
import {
  addDaysKey,
  isDayKey,
  isoWeekdayOf,
  MINUTE_MS,
  nskDayKey,
  nskMinuteOfDay,
} from './park-time';
import { collapseSpaces } from './text';

/**
 * Times are minutes from the start of the park's day, so 540 is 09:00. A closed row carries hours
 * too, and the checks below apply to them all the same.
 */
interface OpenHours {
  isOpen: boolean;
  openMin: number;
  closeMin: number;
}

export interface WorkshopWeekRow extends OpenHours {
  /** Monday is 1, Sunday 7. */
  weekday: number;
}

/** A day with hours of its own. */
export interface WorkshopDayRow extends OpenHours {
  day: string;
  note: string | null;
}

/**
 * Opening hours must lie on this step, and starts advance by it. The grid walks a visit's taken
 * cells with the same step, so a change here must also match how the busy cells are cut.
 */
export const HOURS_STEP_MIN = 15;
export const DAY_MINUTES = 1440;
export const DEFAULT_OPEN_MIN = 540;
export const DEFAULT_CLOSE_MIN = 1020;
export const EXCEPTION_NOTE_MAX = 100;
export const EXCEPTION_AHEAD_DAYS = 366;
/** How long before a visit a rider may still book it. */
export const BOOKING_LEAD_MIN = 30;

export interface WorkshopSchedule {
  /** Seven rows, Monday to Sunday. */
  week: readonly WorkshopWeekRow[];
  /** Ordered by day. */
  exceptions: readonly WorkshopDayRow[];
}

/**
 * The hours are filled in even for a closed day, so a reader must look at `isOpen` before using
 * them.
 */
export interface ResolvedDay {
  day: string;
  weekday: number;
  isOpen: boolean;
  openMin: number;
  closeMin: number;
  /** An exception decided the day, not the week. */
  exception: boolean;
  /**
   * Comes from the exception; a day decided by the week has null.
   */
  note: string | null;
}

function defaultRow(weekday: number): WorkshopWeekRow {
  return {
    weekday,
    isOpen: weekday <= 5,
    openMin: DEFAULT_OPEN_MIN,
    closeMin: DEFAULT_CLOSE_MIN,
  };
}

export const DEFAULT_WEEK: readonly WorkshopWeekRow[] = [1, 2, 3, 4, 5, 6, 7].map(defaultRow);
export const DEFAULT_SCHEDULE: WorkshopSchedule = { week: DEFAULT_WEEK, exceptions: [] };

/**
 * The integer checks also reject NaN and null from delivered data. Closing may be 1440, the end of
 * the day, but hours can't cross midnight because opening must come before closing.
 */
export function isValidHours(openMin: number, closeMin: number): boolean {
  return (
    Number.isInteger(openMin) &&
    Number.isInteger(closeMin) &&
    openMin % HOURS_STEP_MIN === 0 &&
    closeMin % HOURS_STEP_MIN === 0 &&
    openMin >= 0 &&
    closeMin <= DAY_MINUTES &&
    openMin < closeMin
  );
}

/** A weekday whose row is missing or broken gets its default row, open state included. */
export function normalizeWeek(rows: readonly WorkshopWeekRow[]): WorkshopWeekRow[] {
  // Walking the default rows instead of the input fixes the result at seven rows in weekday order;
  // unknown weekdays are dropped and the first of any duplicates wins.
  return DEFAULT_WEEK.map((standard) => {
    const row = rows.find(({ weekday }) => weekday === standard.weekday);
    if (!row || !isValidHours(row.openMin, row.closeMin)) return standard;
    const { weekday, openMin, closeMin } = row;
    // Comparing with true means a delivered value that isn't a real boolean closes the day.
    return { weekday, isOpen: row.isOpen === true, openMin, closeMin };
  });
}

/**
 * Day keys like 2026-03-05 sort as text in date order, so no parsing is needed.
 */
function byDay(a: WorkshopDayRow, b: WorkshopDayRow): number {
  if (a.day === b.day) return 0;
  return a.day < b.day ? -1 : 1;
}

/**
 * Unlike a weekday, a broken exception has no default and is dropped, leaving its day to the week.
 * Two rows for one day both stay, in their given order, and `resolveDay` uses the first.
 */
export function normalizeExceptions(rows: readonly WorkshopDayRow[]): WorkshopDayRow[] {
  return rows
    .filter((row) => isDayKey(row.day) && isValidHours(row.openMin, row.closeMin))
    .map(({ day, isOpen, openMin, closeMin, note }) => ({
      day,
      isOpen: isOpen === true,
      openMin,
      closeMin,
      note: note?.trim() || null,
    }))
    .sort(byDay);
}

export function resolveDay(schedule: WorkshopSchedule, day: string): ResolvedDay {
  const weekday = isoWeekdayOf(day);
  const exception = schedule.exceptions.find((row) => row.day === day);
  // The exception replaces the weekly row as a whole, open state and hours together. The default
  // row steps in when the week lacks this weekday.
  const { isOpen, openMin, closeMin } =
    exception ?? schedule.week.find((row) => row.weekday === weekday) ?? defaultRow(weekday);
  return {
    day,
    weekday,
    isOpen,
    openMin,
    closeMin,
    exception: exception !== undefined,
    note: exception?.note ?? null,
  };
}

/** The minutes of the day at which a visit may start; it may end exactly at closing time. */
export function workingStarts(hours: OpenHours, durationMin: number): number[] {
  const { isOpen, openMin, closeMin } = hours;
  const starts: number[] = [];
  if (!isOpen || !isValidHours(openMin, closeMin)) return starts;
  // Counting from a valid opening time keeps each start on the 15-minute step, which lets the grid
  // compare starts with busy cells.
  for (let minute = openMin; minute + durationMin <= closeMin; minute += HOURS_STEP_MIN) {
    starts.push(minute);
  }
  return starts;
}

export function isWithinWorkingHours(
  schedule: WorkshopSchedule,
  at: number,
  durationMin: number,
): boolean {
  // Bad numbers are turned away before the moment is converted into a day and a minute.
  if (!Number.isFinite(at) || !Number.isInteger(durationMin) || durationMin <= 0) return false;
  const { isOpen, openMin, closeMin } = resolveDay(schedule, nskDayKey(at));
  const minute = nskMinuteOfDay(at);
  return isOpen && minute >= openMin && minute + durationMin <= closeMin;
}

export function slotProblem(
  schedule: WorkshopSchedule,
  slotAt: number,
  now: number,
  durationMin: number,
  leadMin = 0,
): 'past' | 'closed' | null {
  // The second test matters when the lead is zero: a slot equal to `now` passes the first one but
  // is still past.
  if (slotAt - now < leadMin * MINUTE_MS || slotAt <= now) return 'past';
  return isWithinWorkingHours(schedule, slotAt, durationMin) ? null : 'closed';
}

export function weekRowIssue(row: WorkshopWeekRow): 'weekday' | 'hours' | null {
  if (!Number.isInteger(row.weekday) || row.weekday < 1 || row.weekday > 7) return 'weekday';
  return isValidHours(row.openMin, row.closeMin) ? null : 'hours';
}

export function exceptionIssue(
  row: WorkshopDayRow,
  today: string,
): 'day' | 'hours' | 'note' | null {
  const lastDay = addDaysKey(today, EXCEPTION_AHEAD_DAYS);
  // The key's form is checked first, since the text comparisons after it mean something only for
  // real day keys. Today and the last day are both allowed.
  if (!isDayKey(row.day) || row.day < today || row.day > lastDay) return 'day';
  if (!isValidHours(row.openMin, row.closeMin)) return 'hours';
  // Counts code points of the trimmed note, so an emoji made of a surrogate pair counts once.
  const noteLength = Array.from(row.note?.trim() ?? '').length;
  return noteLength > EXCEPTION_NOTE_MAX ? 'note' : null;
}

export function cleanNote(text: string | null): string | null {
  return collapseSpaces(text ?? '') || null;
}

export function upcomingExceptions(
  rows: readonly WorkshopDayRow[],
  today: string,
): WorkshopDayRow[] {
  // Today's exception stays in the list. Filtering makes a new array, so sorting leaves the
  // caller's rows in their order.
  return rows.filter((row) => row.day >= today).sort(byDay);
}
