/** The workshop's free times, a week per row, for a rider who books and a technician who moves. */
import { nskSlotLabel } from './booking-machine';
import { MONTHS_GEN } from './calendar';
import { addDaysKey, fmtMinutes, isoWeekdayOf, MINUTE_MS, nskDayKey, nskMoment } from './park-time';
import {
  BOOKING_LEAD_MIN,
  HOURS_STEP_MIN,
  resolveDay,
  workingStarts,
  type WorkshopSchedule,
} from './workshop-hours';

export const GRID_WEEKS = 2;

export interface GridOptions {
  durationMin: number;
  leadMin?: number;
  weeks?: number;
}

export interface BookingSlot {
  id: string;
  at: Date;
  label: string;
}

export interface GridTime {
  id: string;
  time: string;
  /** Null when the time is gone. */
  slot: BookingSlot | null;
  state: 'past' | 'busy' | 'free';
}

export interface GridDay {
  key: string;
  /** The same calendar day on the device, for the date words. */
  date: Date;
  isToday: boolean;
  times: GridTime[];
  free: number;
  closed: boolean;
  note: string | null;
  /** 1 for Monday to 7 for Sunday. */
  weekday: number;
}

/** By the local weekday, Sunday first. */
const WEEKDAYS = [
  'воскресенье',
  'понедельник',
  'вторник',
  'среда',
  'четверг',
  'пятница',
  'суббота',
] as const;

export function weekdayName(date: Date): string {
  return WEEKDAYS[date.getDay()] ?? '';
}

export function fmtDayWords(date: Date): string {
  return `${weekdayName(date)}, ${date.getDate()} ${MONTHS_GEN[date.getMonth()]}`;
}

function localDate(key: string): Date {
  const [year = 0, month = 1, day = 1] = key.split('-').map(Number);
  return new Date(year, month - 1, day);
}

function overlapsTaken(at: number, durationMin: number, busy: ReadonlySet<number>): boolean {
  for (let minute = 0; minute < durationMin; minute += HOURS_STEP_MIN) {
    if (busy.has(at + minute * MINUTE_MS)) return true;
  }
  return false;
}

/** `busy` holds the start of every taken 15-minute cell. */
export function buildScheduleGrid(
  schedule: WorkshopSchedule,
  busy: ReadonlySet<number>,
  now: number,
  options: GridOptions,
): GridDay[] {
  if (!Number.isFinite(now)) return [];
  const { durationMin, leadMin = BOOKING_LEAD_MIN, weeks = GRID_WEEKS } = options;
  const today = nskDayKey(now);

  function buildTime(key: string, minute: number): GridTime {
    const time = fmtMinutes(minute);
    const id = `${key}T${time}`;
    const at = nskMoment(key, minute);
    if (at - now < leadMin * MINUTE_MS) return { id, time, slot: null, state: 'past' };
    const slot = { id, at: new Date(at), label: nskSlotLabel(at) };
    return { id, time, slot, state: overlapsTaken(at, durationMin, busy) ? 'busy' : 'free' };
  }

  function buildDay(key: string): GridDay {
    const hours = resolveDay(schedule, key);
    const times = workingStarts(hours, durationMin).map((minute) => buildTime(key, minute));
    return {
      key,
      date: localDate(key),
      isToday: key === today,
      times,
      free: times.filter((time) => time.state === 'free').length,
      closed: !hours.isOpen,
      note: hours.note,
      weekday: hours.weekday,
    };
  }

  function buildWeek(monday: string): GridDay[] {
    return [0, 1, 2, 3, 4, 5, 6].map((offset) => buildDay(addDaysKey(monday, offset)));
  }

  const monday = addDaysKey(today, 1 - isoWeekdayOf(today));
  const thisWeek = buildWeek(monday);
  const days = thisWeek.some((day) => day.free > 0) ? thisWeek : buildWeek(addDaysKey(monday, 7));
  const firstMonday = days[0]?.key ?? monday;
  for (let week = 1; week < weeks; week++) {
    days.push(...buildWeek(addDaysKey(firstMonday, week * 7)));
  }

  // A weekend column appears for all weeks as soon as one of its days is open.
  const openWeekdays = new Set(days.filter((day) => !day.closed).map((day) => day.weekday));
  return days.filter((day) => day.weekday <= 5 || openWeekdays.has(day.weekday));
}

/** The day to open first: the one asked for, else the picked slot's, else the first with room. */
export function openGridDay(
  days: readonly GridDay[],
  key: string | null,
  slotId: string | null,
): GridDay | null {
  const asked = days.find((day) => day.key === key);
  if (asked && asked.free > 0) return asked;
  const picked = days.find((day) => slotId?.startsWith(`${day.key}T`));
  if (picked && picked.free > 0) return picked;
  return days.find((day) => day.free > 0) ?? null;
}

/** The grid's columns. */
export function gridWeekdays(days: readonly GridDay[]): number[] {
  return [...new Set(days.map((day) => day.weekday))].sort((a, b) => a - b);
}
