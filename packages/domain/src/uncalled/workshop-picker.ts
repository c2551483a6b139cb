/** Workshop slots laid out as two weeks of days with hourly times, seven days to a page. */
import {
  addDays,
  daysBetween,
  fmtClock,
  fmtShort,
  fmtTime,
  isValidDate,
  plural,
  startOfDay,
  WEEKDAYS_SHORT,
  weekdayIndex,
} from '../calendar';
import { capitalize } from '../text';
import { type BookingSlot, fmtDayWords, weekdayName } from '../workshop-grid';
import {
  dayKey,
  DEFAULT_LEAD_TIME_MINUTES,
  type SlotOptions,
  workingHours,
} from './workshop-slots';

export const PICKER_DAYS = 14;
export const PICKER_WEEK = 7;

/**
 * Offsets 0 to 13 make fourteen days. With minSlots at 0 the horizon does not grow past them, and
 * the cap of 14 * 24 = 336 leaves room for a slot at every hour of every day.
 */
export const PICKER_SLOT_OPTIONS: SlotOptions = {
  initialHorizonDays: PICKER_DAYS - 1,
  maxHorizonDays: PICKER_DAYS - 1,
  minSlots: 0,
  maxSlots: PICKER_DAYS * 24,
};

export interface PickerTime {
  id: string;
  hour: number;
  time: string;
  /**
   * Null when no given slot starts at exactly this hour; the time is still listed, as one that is
   * gone.
   */
  slot: BookingSlot | null;
}

export interface PickerDay {
  key: string;
  date: Date;
  weekday: string;
  /** A word for today and tomorrow, else empty. */
  relative: string;
  times: PickerTime[];
  /**
   * Can be 0 on a day that is not closed, when all its times are gone.
   */
  free: number;
  /** No times at all. */
  closed: boolean;
}

const DAY_PARTS = [
  { part: 'morning', title: 'Утро' },
  { part: 'day', title: 'День' },
  { part: 'evening', title: 'Вечер' },
] as const;

type DayPart = (typeof DAY_PARTS)[number]['part'];

interface TimeGroup {
  part: DayPart;
  title: string;
  times: PickerTime[];
}

/**
 * Lays out `days` days from today. The hours of a day are its working hours plus the hours of its
 * slots, and each hour is then matched to a slot by id. Pass the options the slots were built
 * with, or hours without slots will be those of another schedule. An invalid `now` gives an empty
 * list.
 */
export function buildPickerDays(
  slots: readonly BookingSlot[],
  now: Date,
  options: SlotOptions = {},
  days = PICKER_DAYS,
): PickerDay[] {
  if (!isValidDate(now)) return [];
  const slotById = new Map(slots.map((slot) => [slot.id, slot]));
  const today = startOfDay(now);

  return Array.from({ length: days }, (_, offset) => {
    const date = addDays(today, offset);
    const key = dayKey(date);
    // Slot ids start with the local day key, so a prefix is enough to pick out the slots of this
    // day.
    const slotHours = slots
      .filter((slot) => slot.id.startsWith(`${key}T`))
      .map((slot) => slot.at.getHours());
    // The set merges an hour that is both a working hour and a slot's hour, so it is listed once.
    const hours = new Set([...workingHours(date, options), ...slotHours]);
    const times = [...hours]
      .sort((a, b) => a - b)
      .map((hour): PickerTime => {
        const time = fmtClock(hour, 0);
        // Has to be spelled exactly as slotId spells it, or the lookup finds nothing. The minutes
        // are 00 here, so a slot at 17:30 brings in hour 17 without filling it.
        const id = `${key}T${time}`;
        return { id, hour, time, slot: slotById.get(id) ?? null };
      });
    return {
      key,
      date,
      weekday: WEEKDAYS_SHORT[weekdayIndex(date)] ?? '',
      relative: ['Сегодня', 'Завтра'][offset] ?? '',
      times,
      free: times.filter((time) => time.slot).length,
      closed: times.length === 0,
    };
  });
}

/** -1 when no day has the key. */
export function pageOfDay(days: readonly PickerDay[], key: string): number {
  // An unknown key gives index -1, and -1 / 7 rounds down to -1. Cutting off the fraction instead
  // would yield page 0.
  return Math.floor(days.findIndex((day) => day.key === key) / PICKER_WEEK);
}

export function pageCount(days: readonly PickerDay[]): number {
  return Math.ceil(days.length / PICKER_WEEK);
}

export function daysOfPage(days: readonly PickerDay[], page: number): PickerDay[] {
  // A page outside the list, negative or too high, matches no index and gives an empty array.
  return days.filter((_, index) => Math.floor(index / PICKER_WEEK) === page);
}

/**
 * Falls back to the first day when none has room, so null comes back for an empty list alone.
 */
function firstFree(days: readonly PickerDay[]): PickerDay | null {
  return days.find((day) => day.free > 0) ?? days[0] ?? null;
}

/** The day to show: the one asked for, else the picked slot's, else the first with free times. */
export function resolveDay(
  days: readonly PickerDay[],
  key: string | null,
  slotId: string | null,
): PickerDay | null {
  return (
    days.find((day) => day.key === key) ??
    days.find((day) => day.key === slotId?.slice(0, 10)) ??
    firstFree(days)
  );
}

export function landingDayOfPage(days: readonly PickerDay[], page: number): PickerDay | null {
  return firstFree(daysOfPage(days, page));
}

/** Looks to the end first, then from the beginning. */
export function nearestFreeFrom(
  days: readonly PickerDay[],
  key: string,
): { day: PickerDay; time: PickerTime } | null {
  // An unknown key has index -1, which is raised to 0, so the search then covers the list from its
  // beginning.
  const start = Math.max(
    0,
    days.findIndex((day) => day.key === key),
  );
  // Starting at index 2 of four days, the order is 2, 3, 0, 1: each day is looked at once, the
  // starting one first.
  for (const day of [...days.slice(start), ...days.slice(0, start)]) {
    const time = day.times.find((candidate) => candidate.slot);
    if (time) return { day, time };
  }
  return null;
}

/**
 * Noon already belongs to the day and 17 to the evening, so 11, 12, 16 and 17 give morning, day,
 * day, evening.
 */
export function dayPartOf(hour: number): DayPart {
  if (hour < 12) return 'morning';
  return hour < 17 ? 'day' : 'evening';
}

/**
 * The groups follow the order of DAY_PARTS, and parts without times are dropped. Times that are
 * gone still count, so a group may have nothing free.
 */
export function groupTimes(times: readonly PickerTime[]): TimeGroup[] {
  return DAY_PARTS.map(({ part, title }) => ({
    part,
    title,
    times: times.filter((time) => dayPartOf(time.hour) === part),
  })).filter((group) => group.times.length > 0);
}

export function fmtDayTitle(day: PickerDay): string {
  const words = fmtDayWords(day.date);
  // The relative word already has its capital, so the words after it stay in lower case; without
  // it they open the title and need one.
  return day.relative ? `${day.relative}, ${words}` : capitalize(words);
}

export function fmtSlotHuman(date: Date): string {
  return `${capitalize(fmtDayWords(date))}, ${fmtTime(date)}`;
}

export function relativeDayWord(date: Date, now: Date): string {
  const days = daysBetween(now, date);
  // Earlier dates get the word for today as well.
  if (days <= 0) return 'сегодня';
  if (days === 1) return 'завтра';
  if (days === 2) return 'послезавтра';
  return `через ${days} ${plural(days, 'день', 'дня', 'дней')}`;
}

export function freeLabel(count: number): string {
  return count <= 0 ? 'нет окон' : `${count} ${plural(count, 'окно', 'окна', 'окон')}`;
}

export function fmtPageRange(days: readonly PickerDay[], page: number): string {
  const shown = daysOfPage(days, page);
  const first = shown[0];
  const last = shown.at(-1);
  return first && last ? `${fmtShort(first.date)} — ${fmtShort(last.date)}` : '';
}

/**
 * Does not look at `free`, so call it for a day that has no free times; for another day the text
 * would be untrue.
 */
export function emptyDayReason(day: PickerDay, now: Date): string {
  if (day.closed) {
    return `${capitalize(weekdayName(day.date))} — выходной, техник не принимает.`;
  }
  // 120 minutes give 2, and the text reads "2 часа".
  const hours = Math.round(DEFAULT_LEAD_TIME_MINUTES / 60);
  const lead = `${hours} ${plural(hours, 'час', 'часа', 'часов')}`;
  const start =
    daysBetween(now, day.date) <= 0
      ? 'На сегодня запись закрыта'
      : 'На этот день свободного времени уже нет';
  return `${start}: записаться можно не позже чем за ${lead} до приёма.`;
}
