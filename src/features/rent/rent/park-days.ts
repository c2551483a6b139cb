/**
 * A park day is a date at the device's midnight that carries the park's year, month and day. Move
 * it only with `addDays`, and never take the park day of one again.
 */
import { nskCalendarDay } from '@tavo/domain/rent-terms';

export interface Period {
  start: Date;
  /** The day to return the bike or to pay on. */
  end: Date;
}

export function parkDayOrNull(at: number | null | undefined): Date | null {
  return at === null || at === undefined ? null : nskCalendarDay(at);
}

export function isSameDay(day: Date, other: Date | null | undefined): boolean {
  return day.getTime() === other?.getTime();
}

/** Ascending, each day once. */
export function distinctDays(days: readonly (Date | null)[]): Date[] {
  const times = new Set(days.flatMap((day) => day?.getTime() ?? []));
  return [...times].sort((a, b) => a - b).map((time) => new Date(time));
}
