/** Days and texts as the device's own clock and calendar see them. */

export const MONTHS_GEN = [
  'января',
  'февраля',
  'марта',
  'апреля',
  'мая',
  'июня',
  'июля',
  'августа',
  'сентября',
  'октября',
  'ноября',
  'декабря',
] as const;

export const MONTHS_NOM = [
  'Январь',
  'Февраль',
  'Март',
  'Апрель',
  'Май',
  'Июнь',
  'Июль',
  'Август',
  'Сентябрь',
  'Октябрь',
  'Ноябрь',
  'Декабрь',
] as const;

/**
 * Zero-based like `getMonth`, as are the other month lists.
 */
export const MONTHS_SHORT = [
  'янв',
  'фев',
  'мар',
  'апр',
  'мая',
  'июн',
  'июл',
  'авг',
  'сен',
  'окт',
  'ноя',
  'дек',
] as const;

/** Monday first, as `weekdayIndex` counts. */
export const WEEKDAYS_SHORT = ['пн', 'вт', 'ср', 'чт', 'пт', 'сб', 'вс'] as const;

/**
 * Twenty-four hours exactly. A local day may be an hour shorter or longer at a clock change, so
 * moving by days doesn't use this.
 */
export const MS_DAY = 86_400_000;

export function isValidDate(value: unknown): value is Date {
  // An invalid date is still an instance of Date; its time is NaN.
  return value instanceof Date && !Number.isNaN(value.getTime());
}

/** 0 for Monday to 6 for Sunday. */
export function weekdayIndex(date: Date): number {
  // `getDay` starts with Sunday as 0: Sunday gives (0 + 6) % 7 = 6 and Monday (1 + 6) % 7 = 0.
  return (date.getDay() + 6) % 7;
}

export function startOfDay(date: Date): Date {
  // Works on a copy, since the setters change a Date in place.
  const result = new Date(date);
  result.setHours(0, 0, 0, 0);
  return result;
}

export function addDays(date: Date, days: number): Date {
  const result = new Date(date);
  // `setDate` carries over into other months and works on local time, so 12:30 stays 12:30 across
  // a clock change. Adding milliseconds would shift it by an hour.
  result.setDate(result.getDate() + days);
  return result;
}

export function addMonths(date: Date, months: number): Date {
  const result = new Date(date);
  // Must come before the month changes: 31 January moved to February would otherwise spill over
  // into March.
  result.setDate(1);
  // Months below 0 or above 11 carry into the year, so January 2026 minus 14 gives November 2024.
  result.setMonth(result.getMonth() + months);
  // Day 0 of the following month is the last day of this one.
  const daysInMonth = new Date(result.getFullYear(), result.getMonth() + 1, 0).getDate();
  // 31 January 2026 plus one month takes min(31, 28) and lands on 28 February. The day isn't
  // remembered: a month back from there gives 28 January.
  result.setDate(Math.min(date.getDate(), daysInMonth));
  // A clock change on the way may have moved the time of day.
  result.setHours(date.getHours(), date.getMinutes(), date.getSeconds(), date.getMilliseconds());
  return result;
}

export function daysBetween(from: Date, to: Date): number {
  // Both ends are local midnights, so a clock change makes the span an hour off: 23 / 24 ≈ 0.96
  // rounds to 1. The result is negative when `to` is the earlier day.
  return Math.round((startOfDay(to).getTime() - startOfDay(from).getTime()) / MS_DAY);
}

export function fmtClock(hours: number, minutes: number): string {
  return `${String(hours).padStart(2, '0')}:${String(minutes).padStart(2, '0')}`;
}

export function fmtTime(date: Date): string {
  return fmtClock(date.getHours(), date.getMinutes());
}

/** "05.03 09:07". */
export function fmtStamp(date: Date): string {
  const day = [date.getDate(), date.getMonth() + 1].map((part) => String(part).padStart(2, '0'));
  return `${day.join('.')} ${fmtTime(date)}`;
}

export function fmtShort(date: Date): string {
  return `${date.getDate()} ${MONTHS_SHORT[date.getMonth()]}`;
}

export function fmtDayMonth(date: Date): string {
  return `${date.getDate()} ${MONTHS_GEN[date.getMonth()]}`;
}

export function fmtLong(date: Date): string {
  return `${fmtDayMonth(date)} ${date.getFullYear()}`;
}

/** 01.02.2026 */
export function fmtNumericDate(date: Date): string {
  const dayAndMonth = [date.getDate(), date.getMonth() + 1].map((n) => String(n).padStart(2, '0'));
  return [...dayAndMonth, date.getFullYear()].join('.');
}

export function fmtDayMonthTime(date: Date): string {
  return `${fmtDayMonth(date)}, ${fmtTime(date)}`;
}

/** The form that agrees with the number: 1 день, 2 дня, 5 дней. */
export function plural(n: number, one: string, few: string, many: string): string {
  // The sign and the fraction don't affect the form: -3 counts as 3 and 1.7 as 1.
  const count = Math.trunc(Math.abs(n));
  const lastTwo = count % 100;
  // The teens come first because their last digit misleads: 112 ends in 2 but takes `many`.
  if (lastTwo >= 11 && lastTwo <= 19) return many;
  const last = count % 10;
  if (last === 1) return one;
  // NaN fails each comparison and so ends up with `many`.
  return last >= 2 && last <= 4 ? few : many;
}
