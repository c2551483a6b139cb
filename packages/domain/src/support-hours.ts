/*
 * Works out when the support desk is open and words the next opening, with all reckoning by the
 * park's clock and calendar. supportStatus combines the working hours with the away flag; outside
 * the hours it asks nextSupportStart, whose result supportNextDay can turn into a day label. The
 * remaining functions shorten messages and handle phones, and nothing here keeps state.
 */
import {
  DAY_MS,
  isoWeekdayOf,
  nskAt,
  nskDayKey,
  nskDaysBetween,
  nskDayStart,
  nskHour,
} from './park-time';
import { collapseSpaces } from './text';

export interface SupportStatus {
  online: boolean;
  away: boolean;
  nextOnlineAt: number | null;
}

/** Monday to Friday in park time; the desk closes at `toHour`. */
export const SUPPORT_HOURS = { fromHour: 8, toHour: 22 } as const;
export const SUPPORT_TEXT_MAX = 2000;
export const FAQ_QUESTION_MAX = 200;
export const FAQ_ANSWER_MAX = 2000;
export const FAQ_MAX_ITEMS = 50;

export type SupportDay =
  | { kind: 'today' }
  | { kind: 'tomorrow' }
  /** 1 for Monday to 7 for Sunday. */
  | { kind: 'weekday'; isoWeekday: number };

function parkWeekday(at: number): number {
  return isoWeekdayOf(nskDayKey(at));
}

export function inSupportHours(now: number): boolean {
  const hour = nskHour(now);
  // Whole hours are compared, so 21:59:59 counts as 21 and is open, and 22:00 is closed.
  return parkWeekday(now) <= 5 && hour >= SUPPORT_HOURS.fromHour && hour < SUPPORT_HOURS.toHour;
}

/** The next opening strictly after `now`. */
export function nextSupportStart(now: number): number {
  let start = nskAt(nskDayStart(now), SUPPORT_HOURS.fromHour);
  // On Friday at noon, 08:00 that day has passed, then Saturday (6) and Sunday (7) are skipped,
  // which leaves Monday.
  while (start <= now || parkWeekday(start) > 5) start += DAY_MS;
  return start;
}

export function supportStatus(now: number, away: boolean): SupportStatus {
  // Away during working hours gives offline with no next opening, so callers must handle null
  // while online is false.
  if (inSupportHours(now)) return { online: !away, away, nextOnlineAt: null };
  return { online: false, away, nextOnlineAt: nextSupportStart(now) };
}

export function supportNextDay(now: number, at: number): SupportDay {
  const days = nskDaysBetween(now, at);
  if (days <= 0) return { kind: 'today' };
  return days === 1 ? { kind: 'tomorrow' } : { kind: 'weekday', isoWeekday: parkWeekday(at) };
}

/** A message on one line. */
export function supportPreview(text: string, max = 100): string {
  const line = collapseSpaces(text);
  if (line.length <= max) return line;
  // The cut may fall inside an emoji, whose first half alone is unreadable.
  const cut = line.slice(0, Math.max(1, max - 1)).replace(/[\uD800-\uDBFF]$/, '');
  // The ellipsis takes the place of one character, and trimming keeps a space from standing before
  // it. With a max of 1 or less, one character still stays, so the result is longer than max.
  return `${cut.trimEnd()}…`;
}

export function supportPhoneTail(phone: string): string {
  return phone.length < 4 ? '' : `${phone.slice(-4, -2)}-${phone.slice(-2)}`;
}

export function isSupportAgent(phone: unknown, agents: readonly string[]): boolean {
  // The phone must already be reduced to ten digits, as it is compared as it stands.
  return typeof phone === 'string' && phone.length === 10 && agents.includes(phone);
}
