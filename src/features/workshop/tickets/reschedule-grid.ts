import type { StaffTicket } from '@tavo/contract/schemas/tickets';
import type { WorkshopHours } from '@tavo/contract/schemas/workshop-hours';
import { WEEKDAYS_SHORT } from '@tavo/domain/calendar';
import { MINUTE_MS } from '@tavo/domain/park-time';
import { buildScheduleGrid, type GridDay, openGridDay } from '@tavo/domain/workshop-grid';
import { HOURS_STEP_MIN } from '@tavo/domain/workshop-hours';
import { pickedTime, scheduleOf } from '@/features/workshop/visits/booking-grid';

/** Staff need no lead, and the time that the booking holds now is free for it. */
export function rescheduleGrid(
  now: number,
  busy: readonly number[],
  { booking: { slotAt, durationMin } }: StaffTicket,
  hours: WorkshopHours | null,
): GridDay[] {
  const endsAt = slotAt + durationMin * MINUTE_MS;
  const ofOthers = busy.filter((at) => at + HOURS_STEP_MIN * MINUTE_MS <= slotAt || at >= endsAt);
  return buildScheduleGrid(scheduleOf(hours), new Set(ofOthers), now, { durationMin, leadMin: 0 });
}

/** A chosen time counts only while its own day is open. */
export function rescheduleChoice(
  grid: readonly GridDay[],
  dayKey: string | null,
  timeId: string | null,
) {
  const open = openGridDay(grid, dayKey, timeId);
  return { open, picked: open && pickedTime([open], timeId) };
}

export function dayChipLabel({ weekday, date }: GridDay): string {
  return `${WEEKDAYS_SHORT[weekday - 1]} ${date.getDate()}`;
}
