/*
 * Holds the logic behind the hours screen, apart from any component: it fills and compares weeks,
 * moves times, words days and hints, and turns failures into texts. Times are minutes since
 * midnight and days are text keys whose order as text is their order in time. The functions return
 * new values and leave the hours they are given untouched, which matters because the screen
 * compares a draft with those same hours.
 */
import type {
  WorkshopDayRow,
  WorkshopHours,
  WorkshopWeekRow,
} from '@tavo/contract/schemas/workshop-hours';
import { BOOKING_DEFAULT_DURATION_MIN } from '@tavo/domain/booking-machine';
import {
  addDaysKey,
  fmtMinutes,
  isoWeekdayOf,
  nskMoment,
  nskShortDayText,
} from '@tavo/domain/park-time';
import { joinFacts } from '@tavo/domain/text';
import { HOURS_STEP_MIN, normalizeWeek, workingStarts } from '@tavo/domain/workshop-hours';
import { ApiError } from '@/core/http/api-error';
import { messageFor } from '@/core/messages';
import { changedFields } from '@/core/record-changes';
import { ru } from '@/i18n';

export type OpenSpan = Pick<WorkshopWeekRow, 'openMin' | 'closeMin'>;

const TIME_STEP_MIN = 30;
const TIME_FLOOR_MIN = 6 * 60;
const TIME_CEIL_MIN = 23 * 60;
const EXCEPTION_PICK_DAYS = 21;

const texts = ru.hours208;

/** As riders are offered it: a weekday that the park's week lacks has its default hours. */
export const weekDraft = (hours: WorkshopHours) => normalizeWeek(hours.week);

/** A time off the half hour snaps onto it. */
export function stepHours<Row extends OpenSpan>(
  row: Row,
  which: 'open' | 'close',
  direction: 1 | -1,
): Row {
  const steps = (which === 'open' ? row.openMin : row.closeMin) / TIME_STEP_MIN;
  // From 1005, which is 33.5 steps, later gives 34 steps or 1020 and earlier gives 33 or 990.
  // Rounding towards the old time before adding the step is what keeps a time off the grid from
  // skipping a half hour.
  const next = (direction > 0 ? Math.floor(steps) + 1 : Math.ceil(steps) - 1) * TIME_STEP_MIN;
  // For the opening time the limit before closing is applied last, so it wins over the earliest
  // hour. For the closing time the latest hour is applied last.
  return which === 'open'
    ? { ...row, openMin: Math.min(Math.max(next, TIME_FLOOR_MIN), row.closeMin - HOURS_STEP_MIN) }
    : { ...row, closeMin: Math.min(Math.max(next, row.openMin + HOURS_STEP_MIN), TIME_CEIL_MIN) };
}

/** The hours of a closed day don't count. */
export function changedWeek(week: readonly WorkshopWeekRow[], hours: WorkshopHours) {
  const savedWeek = weekDraft(hours);
  return week.filter(({ weekday, isOpen, openMin, closeMin }) => {
    // Relies on the normalized week being in weekday order from 1. A weekday without a saved row
    // counts as changed.
    const saved = savedWeek[weekday - 1];
    if (saved?.isOpen !== isOpen) return true;
    return isOpen && (saved.openMin !== openMin || saved.closeMin !== closeMin);
  });
}

export function dayHint(
  row: WorkshopWeekRow,
  durationMin: number = BOOKING_DEFAULT_DURATION_MIN,
): string {
  if (!row.isOpen) return texts.dayOff;
  // Undefined when not even one visit fits between opening and closing.
  const last = workingStarts(row, durationMin).at(-1);
  return last === undefined ? texts.tooShort : texts.lastBooking(fmtMinutes(last));
}

export function dayLabel(day: string): string {
  return `${texts.weekdayShort[isoWeekdayOf(day) - 1]}, ${nskShortDayText(nskMoment(day, 0))}`;
}

export function exceptionRows({ exceptions }: WorkshopHours) {
  // Copied first, because sort works in place and would reorder the caller's hours.
  return [...exceptions]
    .sort((a, b) => a.day.localeCompare(b.day))
    .map(({ day, isOpen, openMin, closeMin, note }) => {
      const hours = texts.ownHours(fmtMinutes(openMin), fmtMinutes(closeMin));
      return { day, title: dayLabel(day), detail: joinFacts(isOpen ? hours : texts.dayOff, note) };
    });
}

const DAY_TAKEN = 'day_taken';

/** Fails when a colleague has set the special day since it was `seen`, and not as it is `wanted`. */
export function checkDay(
  wanted: Pick<WorkshopDayRow, 'day'>,
  seen: WorkshopHours,
  latest: WorkshopHours,
) {
  const rowIn = ({ exceptions }: WorkshopHours) => exceptions.find(({ day }) => day === wanted.day);
  // No row in the latest hours means nothing to overwrite, so the check passes. Otherwise it fails
  // only if the row differs both from the wanted one and from the seen one. Matching the wanted
  // row is allowed so that a save whose answer was lost can be repeated. A day that had no row
  // when seen is compared as an empty record.
  const row = rowIn(latest);
  if (row && [wanted, rowIn(seen) ?? {}].every((known) => changedFields(known, row)))
    throw new ApiError(409, DAY_TAKEN);
}

export function pickDays(today: string) {
  // Today is the first of the 21 days: from 2026-03-11 the last is 2026-03-31.
  return Array.from({ length: EXCEPTION_PICK_DAYS }, (_, offset) => {
    const day = addDaysKey(today, offset);
    return { day, label: dayLabel(day) };
  });
}

export function hoursFailureText(error: unknown): string {
  if (!(error instanceof ApiError)) return messageFor(error);
  // Tested by code before the status, since checkDay throws it as a 409, which the next line would
  // give a general text.
  if (error.code === DAY_TAKEN) return texts.dayTaken;
  if (error.status !== 400) return messageFor(error);
  const field = error.fields[0]?.field;
  if (field === 'day') return texts.badDay;
  // Also the text for a 400 that names no field.
  return field === 'note' ? texts.badNote : texts.badHours;
}
