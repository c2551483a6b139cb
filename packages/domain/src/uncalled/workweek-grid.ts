/*
 * Lays booking slots out as Monday-to-Friday weeks of quarter-hour or other given times, each
 * marked as past, taken or free. The current week is built first, and its free counts decide
 * whether the grid starts there or a week later. Times are matched to slots by id and to bookings
 * by timestamp.
 */
import { addDays, isValidDate, startOfDay, weekdayIndex } from '../calendar';
import { fmtMinutes } from '../park-time';
import { type BookingSlot, GRID_WEEKS, type GridDay, type GridTime } from '../workshop-grid';
import { dayKey, GRID_SLOT_OPTIONS, type SlotOptions, workingMinutes } from './workshop-slots';

type WorkweekDay = Pick<GridDay, 'key' | 'date' | 'isToday' | 'times' | 'free'>;

/** Slots from Monday to Friday, from next week on when this one has nothing left. */
export function buildWorkweekGrid(
  slots: readonly BookingSlot[],
  busy: ReadonlySet<number>,
  now: Date,
  options: SlotOptions = GRID_SLOT_OPTIONS,
  weeks = GRID_WEEKS,
): WorkweekDay[] {
  if (!isValidDate(now)) return [];
  const slotById = new Map(slots.map((slot) => [slot.id, slot]));
  const today = dayKey(now);

  function buildTime(key: string, minute: number): GridTime {
    const time = fmtMinutes(minute);
    const id = `${key}T${time}`;
    const slot = slotById.get(id) ?? null;
    // Any time without a slot ends up here, so the slots have to reach as far as the weeks shown,
    // or later times would look past as well.
    if (!slot) return { id, time, slot, state: 'past' };
    return { id, time, slot, state: busy.has(slot.at.getTime()) ? 'busy' : 'free' };
  }

  function buildDay(date: Date): WorkweekDay {
    const key = dayKey(date);
    const times = workingMinutes(date, options).map((minute) => buildTime(key, minute));
    const free = times.filter((time) => time.state === 'free').length;
    return { key, date, isToday: key === today, times, free };
  }

  function buildWeek(monday: Date): WorkweekDay[] {
    return [0, 1, 2, 3, 4].map((offset) => buildDay(addDays(monday, offset)));
  }

  const monday = addDays(startOfDay(now), -weekdayIndex(now));
  const thisWeek = buildWeek(monday);
  // A week whose remaining times are all taken is skipped too, not just one that is over.
  const firstWeek = thisWeek.some((day) => day.free > 0) ? 0 : 1;
  const days = firstWeek === 0 ? thisWeek : buildWeek(addDays(monday, 7));
  // Starts at 1 because the first week is already in the list. If that is next week, the second
  // one begins 14 days after this Monday.
  for (let week = 1; week < weeks; week++) {
    days.push(...buildWeek(addDays(monday, (firstWeek + week) * 7)));
  }
  return days;
}
