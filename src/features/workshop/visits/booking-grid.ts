/*
 * Builds the grid of bookable days from the workshop's hours and the busy times, and words its
 * header, day captions and the notes for days without free times. The grid itself comes from the
 * domain package; the functions here feed it and read it. A pick is held by the caller as ids and
 * looked up again in the current grid, so a rebuilt grid can make it void.
 */
import type { WorkshopHours } from '@tavo/contract/schemas/workshop-hours';
import { BOOKING_DEFAULT_DURATION_MIN } from '@tavo/domain/booking-machine';
import { fmtShort, MONTHS_SHORT, WEEKDAYS_SHORT } from '@tavo/domain/calendar';
import { capitalize } from '@tavo/domain/text';
import {
  type BookingSlot,
  buildScheduleGrid,
  fmtDayWords,
  type GridDay,
  type GridTime,
  gridWeekdays,
  openGridDay,
} from '@tavo/domain/workshop-grid';
import {
  DEFAULT_SCHEDULE,
  normalizeExceptions,
  normalizeWeek,
  type WorkshopSchedule,
} from '@tavo/domain/workshop-hours';
import { ru } from '@/i18n';

type Days = readonly GridDay[];

export interface PickedTime extends GridTime {
  slot: BookingSlot;
  day: GridDay;
}

const WORKWEEK_COLUMNS = 5;

const texts = ru.workshop208;

/**
 * Hours not known yet give the default schedule, so a grid can be drawn before they arrive.
 */
export function scheduleOf(hours: WorkshopHours | null): WorkshopSchedule {
  if (!hours) return DEFAULT_SCHEDULE;
  return { week: normalizeWeek(hours.week), exceptions: normalizeExceptions(hours.exceptions) };
}

export function bookingGrid(now: number, busy: readonly number[], hours: WorkshopHours | null) {
  const durationMin = hours?.durationMin ?? BOOKING_DEFAULT_DURATION_MIN;
  return buildScheduleGrid(scheduleOf(hours), new Set(busy), now, { durationMin });
}

export function gridHeader(days: Days): string[] {
  // Weekdays count from 1 and the array from 0: weekday 1 reads index 0.
  return gridWeekdays(days).map((weekday) => capitalize(WEEKDAYS_SHORT[weekday - 1] ?? ''));
}

/**
 * An empty grid still counts as one column, so a caller that divides by the result doesn't meet
 * zero.
 */
export const gridColumns = (days: Days) => Math.max(1, gridWeekdays(days).length);

export function gridRange(days: Days): string {
  const [first, last] = [days[0], days.at(-1)];
  return first && last ? `${fmtShort(first.date)} – ${fmtShort(last.date)}` : '';
}

/**
 * The first match wins: closed, then today, then the month's name on its first day. A grid wider
 * than five columns gets the short word for a day off, since its cells are narrower.
 */
export function gridDaySub({ closed, isToday, date }: GridDay, columns = WORKWEEK_COLUMNS): string {
  if (closed) return columns > WORKWEEK_COLUMNS ? texts.dayOffShort : texts.dayOff;
  if (isToday) return ru.workshop.today;
  return date.getDate() === 1 ? (MONTHS_SHORT[date.getMonth()] ?? '') : '';
}

export function openDayTitle({ isToday, date }: GridDay): string {
  const words = fmtDayWords(date);
  return isToday ? ru.workshop.todayTitle(words) : capitalize(words);
}

/** A day that the rider pressed opens even when it is full: it then explains itself. */
export function openDay(days: Days, dayKey: string | null, timeId: string | null): GridDay | null {
  // A null key, or one whose day has left the grid, matches nothing, and openGridDay then chooses
  // with the help of the picked time.
  return days.find(({ key }) => key === dayKey) ?? openGridDay(days, null, timeId);
}

/**
 * The order matters: a closed day is explained before its times are looked at. One past and one
 * busy time give the busy text; if the times are all past, or there are none, the day counts as
 * over.
 */
export function emptyDayText({ free, closed, note, times, isToday }: GridDay): string | null {
  if (free > 0) return null;
  if (closed) return note ? texts.dayOffNote(note) : texts.dayOffText;
  if (times.some(({ state }) => state !== 'past')) return texts.dayBusy;
  return isToday ? texts.todayOver : texts.dayOver;
}

/** Null once the time is taken or gone. */
export function pickedTime(days: Days, timeId: string | null): PickedTime | null {
  for (const day of days) {
    const time = day.times.find(({ id }) => id === timeId);
    // The check on slot narrows its type, and writing slot after the spread carries that into
    // PickedTime, so callers needn't test it again.
    if (time?.slot && time.state === 'free') return { ...time, slot: time.slot, day };
  }
  return null;
}
