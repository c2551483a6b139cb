/**
 * The park lives in one fixed zone without daylight saving, whatever zone the phone is set to.
 * Instants are milliseconds since the epoch; a park day is named by its key, "YYYY-MM-DD".
 */
import { fmtClock, MONTHS_GEN, MONTHS_SHORT } from './calendar';

export const MINUTE_MS = 60_000;
export const NOVOSIBIRSK_UTC_OFFSET_MINUTES = 420;
export const NSK_OFFSET_MS = NOVOSIBIRSK_UTC_OFFSET_MINUTES * MINUTE_MS;
export const DAY_MS = 86_400_000;
export const WORK_DATE_AHEAD_MS = 366 * DAY_MS;

export const HOUR_MS = 60 * MINUTE_MS;

export function isInstant(value: unknown): value is number {
  return Number.isFinite(value);
}

/** The park's calendar and clock at an instant, read through the UTC fields. */
function parkFields(at: number): Date {
  return new Date(at + NSK_OFFSET_MS);
}

/** Date.UTC, but years below 100 stay what they are. */
function utcMidnight(year: number, month: number, day: number): number {
  return new Date(0).setUTCFullYear(year, month - 1, day);
}

function keyOf(utc: Date): string {
  const year = String(utc.getUTCFullYear()).padStart(4, '0');
  const month = String(utc.getUTCMonth() + 1).padStart(2, '0');
  return `${year}-${month}-${String(utc.getUTCDate()).padStart(2, '0')}`;
}

/** UTC midnight of a key's date, days beyond the month's end carried over; NaN when malformed. */
function keyMidnight(key: string): number {
  const parts = /^(\d{4})-(\d{2})-(\d{2})$/.exec(key);
  return parts ? utcMidnight(Number(parts[1]), Number(parts[2]), Number(parts[3])) : NaN;
}

function msOfDay(at: number): number {
  return (((at + NSK_OFFSET_MS) % DAY_MS) + DAY_MS) % DAY_MS;
}

export function nskDayKey(at: number): string {
  return keyOf(parkFields(at));
}

export function nskDayStart(at: number): number {
  return Math.floor((at + NSK_OFFSET_MS) / DAY_MS) * DAY_MS - NSK_OFFSET_MS;
}

export function nskMinuteOfDay(at: number): number {
  return Math.floor(msOfDay(at) / MINUTE_MS);
}

export function nskHour(at: number): number {
  return Math.floor(msOfDay(at) / HOUR_MS);
}

export function nskMoment(key: string, minute: number): number {
  return keyMidnight(key) - NSK_OFFSET_MS + minute * MINUTE_MS;
}

/** 1 for Monday to 7 for Sunday. */
export function isoWeekdayOf(key: string): number {
  const midnight = keyMidnight(key);
  return Number.isNaN(midnight) ? 1 : new Date(midnight).getUTCDay() || 7;
}

export function addDaysKey(key: string, days: number): string {
  const midnight = keyMidnight(key);
  return Number.isNaN(midnight) ? key : keyOf(new Date(midnight + days * DAY_MS));
}

export function isDayKey(text: string): boolean {
  const midnight = keyMidnight(text);
  return !Number.isNaN(midnight) && keyOf(new Date(midnight)) === text;
}

export function fmtMinutes(minute: number): string {
  return fmtClock(Math.floor(minute / 60), minute % 60);
}

export function nskAt(dayStart: number, hours: number, minutes = 0): number {
  return dayStart + hours * HOUR_MS + minutes * MINUTE_MS;
}

export function nskDaysBetween(from: number, to: number): number {
  return Math.round((nskDayStart(to) - nskDayStart(from)) / DAY_MS);
}

/** Work may be dated from the start of yesterday to a year ahead. */
export function isWorkDateInWindow(at: number, now: number): boolean {
  return at >= nskDayStart(now) - DAY_MS && at <= now + WORK_DATE_AHEAD_MS;
}

export function nskDayText(at: number): string {
  const park = parkFields(at);
  return `${park.getUTCDate()} ${MONTHS_GEN[park.getUTCMonth()]}`;
}

export function nskShortDayText(at: number): string {
  const park = parkFields(at);
  return `${park.getUTCDate()} ${MONTHS_SHORT[park.getUTCMonth()]}`;
}

export function nskDateTimeText(at: number): string {
  return `${nskDayText(at)}, ${fmtMinutes(nskMinuteOfDay(at))}`;
}

export function nskShortDateTimeText(at: number): string {
  return `${nskShortDayText(at)}, ${fmtMinutes(nskMinuteOfDay(at))}`;
}

/** "11 мар 2026, 10:00" */
export function nskFullDateTimeText(at: number): string {
  const year = parkFields(at).getUTCFullYear();
  return `${nskShortDayText(at)} ${year}, ${fmtMinutes(nskMinuteOfDay(at))}`;
}

function parkMidnight(year: number, month: number, day: number): number | null {
  const midnight = utcMidnight(year, month, day);
  const date = new Date(midnight);
  const exists = date.getUTCMonth() === month - 1 && date.getUTCDate() === day;
  return exists ? midnight - NSK_OFFSET_MS : null;
}

/** Reads "5.3" or "05.03.2026". Without a year it is that day of this year or, once past, the next. */
function parseNskDay(text: string, now: number): number | null {
  const parts = /^(\d{1,2})\.(\d{1,2})(?:\.(\d{4}))?$/.exec(text.trim());
  if (!parts) return null;
  const day = Number(parts[1]);
  const month = Number(parts[2]);
  if (parts[3] !== undefined) return parkMidnight(Number(parts[3]), month, day);
  const year = parkFields(now).getUTCFullYear();
  const thisYear = parkMidnight(year, month, day);
  const isAhead = thisYear !== null && thisYear >= nskDayStart(now);
  return isAhead ? thisYear : parkMidnight(year + 1, month, day);
}

/** The day a rider promises to pay, as noon of that day. */
export function parsePromiseDay(text: string, now: number): number | null {
  const day = parseNskDay(text, now);
  return day === null || day < nskDayStart(now) ? null : nskAt(day, 12);
}

/** Reads "12.03 9:05" into an instant still ahead. */
export function parseTimerInput(text: string, now: number): number | null {
  const parts = /^(\S+)\s+(\d{1,2})[:.](\d{2})$/.exec(text.trim());
  if (!parts) return null;
  const hours = Number(parts[2]);
  const minutes = Number(parts[3]);
  if (hours > 23 || minutes > 59) return null;
  const day = parseNskDay(parts[1] ?? '', now);
  if (day === null) return null;
  const at = nskAt(day, hours, minutes);
  return at > now ? at : null;
}
