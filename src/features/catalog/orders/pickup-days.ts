/*
 * Turns a moment into chips for picking a pickup day and a window, and a chosen pair into a line
 * of text. The domain package decides which days and windows are open; the code here adds labels,
 * the reason for a closed entry and the `a11y` text that includes it. `now` is always passed in,
 * so day and window chips agree when the caller gives both the same moment.
 */
import { MONTHS_SHORT, WEEKDAYS_SHORT } from '@tavo/domain/calendar';
import { orderDateParts, orderStartDays } from '@tavo/domain/orders';
import {
  isPickupDayOpen,
  isPickupSlotOpen,
  isWorkingDay,
  pickupSlotLabel,
  pickupSlotsFor,
} from '@tavo/domain/pickup-slots';
import { ru } from '@/i18n';

const { picker5 } = ru;

export const START_DAY_CHIPS = 14;

export interface DayChip {
  /** The park day, `YYYY-MM-DD`. */
  iso: string;
  label: string;
}
export interface PickupDayChip extends DayChip {
  closed: 'dayOff' | 'over' | null;
  a11y: string;
}
export interface SlotChip {
  id: string;
  label: string;
  open: boolean;
  note: string | null;
  a11y: string;
}

/** `dayIndex` counts from today; later days have no word. */
export function relativeDay(dayIndex: number): string {
  return [ru.orders.today, ru.orders.tomorrow][dayIndex] ?? '';
}

/**
 * The empty word of `relativeDay` is falsy, so from index 2 on the label is the date: counted from
 * 10 March, "чт, 12 мар".
 */
export function startDayChips(now: number): DayChip[] {
  return orderStartDays(now, START_DAY_CHIPS).map((iso, index) => ({
    iso,
    label: relativeDay(index) || shortDay(iso, ', '),
  }));
}

export function pickupDayChips(now: number): PickupDayChip[] {
  return startDayChips(now).map((chip) => {
    // Tested before the hour, so that a weekend is called a day off and not a day that is over.
    if (!isWorkingDay(chip.iso)) {
      return { ...chip, closed: 'dayOff', a11y: `${chip.label}, ${picker5.dayOff}` };
    }
    if (!isPickupDayOpen(chip.iso, now)) {
      return { ...chip, closed: 'over', a11y: `${chip.label}, ${picker5.dayOver}` };
    }
    return { ...chip, closed: null, a11y: chip.label };
  });
}

/**
 * Null if all 14 chips are closed; later days aren't looked at.
 */
export function firstOpenDay(now: number): string | null {
  return pickupDayChips(now).find((chip) => chip.closed === null)?.iso ?? null;
}

/**
 * A day off has no windows, while a window that has passed stays in the list with `open` false and
 * a note.
 */
export function pickupSlotChips(day: string | null, now: number): SlotChip[] {
  if (day === null || !isWorkingDay(day)) return [];
  return pickupSlotsFor(day, now).map((slot) => {
    const note = slot.open ? null : picker5.slotPassed;
    return { ...slot, note, a11y: note === null ? slot.label : `${slot.label}, ${note}` };
  });
}

/** A chosen window stays chosen while it can still be had on the day. */
export function slotForDay(slot: string | null, day: string, now: number): string | null {
  return slot !== null && isPickupSlotOpen(day, slot, now) ? slot : null;
}

export function pickupText(day: string, slot?: string | null): string {
  const dayText = shortDay(day, ' ');
  // Only the form is tested. Text such as "утром" fails and leaves the day alone: "пт 5 июн".
  if (!slot || !/^\d\d:\d\d-\d\d:\d\d$/.test(slot)) return dayText;
  return picker5.pickupLine(dayText, pickupSlotLabel(slot));
}

/** "пт, 4 сен" with a comma as the separator; what is no day stays as it is. */
export function shortDay(iso: string, separator: string): string {
  // Months count from 1 here and from 0 in the list of names: month 6 reads index 5, "июн".
  const parts = orderDateParts(iso);
  if (!parts) return iso;
  return `${WEEKDAYS_SHORT[parts.weekday]}${separator}${parts.day} ${MONTHS_SHORT[parts.month - 1]}`;
}
