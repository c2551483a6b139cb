/** A rider's visit to the workshop and what may happen to it. */
import { WEEKDAYS_SHORT } from './calendar';
import { fmtMinutes, isoWeekdayOf, nskDayKey, nskMinuteOfDay, nskShortDayText } from './park-time';
import { capitalize } from './text';

export const BOOKING_STATUSES = [
  'pending',
  'confirmed',
  'rejected',
  'done',
  'no_show',
  'cancelled',
] as const;
export type BookingStatus = (typeof BOOKING_STATUSES)[number];

export const FINAL_BOOKING_STATUSES: readonly BookingStatus[] = [
  'rejected',
  'done',
  'no_show',
  'cancelled',
];

export const BOOKING_DEFAULT_DURATION_MIN = 15;
export const BOOKING_DURATIONS_MIN = [15, 30, 45, 60, 90, 120, 180, 240] as const;

/** Texts are counted in characters as people see them, so an emoji counts once. */
export const BOOKING_LIMITS = {
  rejectReasonMax: 200,
  slotLabelMax: 64,
  durationMinMin: 5,
  durationMinMax: 480,
  reportMax: 4000,
} as const;

export interface Booking {
  status: BookingStatus;
  /**
   * A booking without a slot can be marked as a no-show at any time, as there is no moment to wait
   * for.
   */
  slotAt: number | null;
  slotLabel: string;
  durationMin?: number;
  rejectReason: string | null;
  /**
   * Holds the slot that the latest reschedule replaced. A second reschedule overwrites it, and the
   * other actions leave it as it is.
   */
  rescheduledFrom: number | null;
  updatedAt: number;
}

export type BookingAction =
  | { type: 'confirm'; durationMin?: number }
  | { type: 'reject'; reason: string }
  | { type: 'reschedule'; slotAt: number; slotLabel: string }
  | { type: 'done'; report?: string }
  | { type: 'noShow' }
  | { type: 'cancelByRider' };

type BookingRefusal =
  | 'invalid_transition'
  | 'invalid_duration'
  | 'invalid_reason'
  | 'invalid_slot'
  | 'invalid_report'
  | 'too_early';

/**
 * The final statuses stand in no row, so a booking that reached one of them accepts no further
 * action. A pending booking can be rescheduled without a confirm before it, because rescheduling
 * confirms it too.
 */
const ALLOWED_FROM: Readonly<Record<BookingAction['type'], readonly BookingStatus[]>> = {
  confirm: ['pending'],
  reject: ['pending', 'confirmed'],
  reschedule: ['pending', 'confirmed'],
  done: ['confirmed'],
  noShow: ['confirmed'],
  cancelByRider: ['pending', 'confirmed'],
};

/**
 * Checks the status against the table first and only then lets `stepOf` check the action's own
 * values, so a wrong status hides a wrong value. The booking passed in isn't changed: the result
 * is a copy that keeps the extra fields of `B`. `updatedAt` is both the new stamp and the "now"
 * that slots are compared with.
 */
export function applyBookingAction<B extends Booking>(
  booking: B,
  action: BookingAction,
  updatedAt: number,
): { ok: true; next: B } | { ok: false; reason: BookingRefusal } {
  // An action type from outside the union, such as "toString", would otherwise find an inherited
  // function that has no `includes`. The empty list turns it into an ordinary refusal.
  const allowedFrom = Object.hasOwn(ALLOWED_FROM, action.type) ? ALLOWED_FROM[action.type] : [];
  if (!allowedFrom.includes(booking.status)) return { ok: false, reason: 'invalid_transition' };
  const step = stepOf(booking, action, updatedAt);
  // `stepOf` answers with a string for a refusal and an object for changes.
  if (typeof step === 'string') return { ok: false, reason: step };
  return { ok: true, next: { ...booking, ...step, updatedAt } };
}

/** The fields that the action changes, or why it is refused. */
function stepOf(
  booking: Booking,
  action: BookingAction,
  updatedAt: number,
): Partial<Booking> | BookingRefusal {
  switch (action.type) {
    case 'confirm': {
      const { durationMin } = action;
      // The length that will apply is checked even when the action names none, so a stored length
      // out of range blocks the confirmation.
      const planned = durationMin ?? booking.durationMin ?? BOOKING_DEFAULT_DURATION_MIN;
      if (!isDuration(planned)) return 'invalid_duration';
      // Only a length given with the action is written. With none given or stored, 15 passes the
      // check but isn't saved.
      return { status: 'confirmed', ...(durationMin !== undefined && { durationMin }) };
    }
    case 'reject': {
      const rejectReason = trimmed(action.reason);
      const isGiven =
        rejectReason !== '' && lengthOf(rejectReason) <= BOOKING_LIMITS.rejectReasonMax;
      return isGiven ? { status: 'rejected', rejectReason } : 'invalid_reason';
    }
    case 'reschedule': {
      const { slotAt } = action;
      const slotLabel = trimmed(action.slotLabel);
      const isLabel = slotLabel !== '' && lengthOf(slotLabel) <= BOOKING_LIMITS.slotLabelMax;
      // The new slot must lie strictly after `updatedAt`. The integer check also refuses NaN,
      // which would slip through the comparison.
      if (!isLabel || !Number.isInteger(slotAt) || slotAt <= updatedAt) return 'invalid_slot';
      const rescheduledFrom = booking.slotAt;
      return { status: 'confirmed', slotAt, slotLabel, rescheduledFrom, rejectReason: null };
    }
    case 'done': {
      const report = trimmed(action.report);
      const isReport = report.length >= 2 && lengthOf(report) <= BOOKING_LIMITS.reportMax;
      // A missing report is fine, but one that was sent and is blank is refused. The text is only
      // checked here: the step carries just the status.
      return action.report === undefined || isReport ? { status: 'done' } : 'invalid_report';
    }
    case 'noShow':
      // From the very moment of the slot on, a no-show is accepted.
      return booking.slotAt !== null && updatedAt < booking.slotAt
        ? 'too_early'
        : { status: 'no_show' };
    case 'cancelByRider':
      return { status: 'cancelled' };
  }
}

function isDuration(minutes: number): boolean {
  const { durationMinMin, durationMinMax } = BOOKING_LIMITS;
  // The range decides, not `BOOKING_DURATIONS_MIN`: 50 minutes passes although that list lacks it.
  return Number.isInteger(minutes) && minutes >= durationMinMin && minutes <= durationMinMax;
}

function trimmed(text: unknown): string {
  return typeof text === 'string' ? text.trim() : '';
}

function lengthOf(text: string): number {
  return Array.from(text).length;
}

/** When a visit is, in park time: "Пн, 5 мар · 09:05". */
export function nskSlotLabel(at: number): string {
  // ISO weekdays start at 1 for Monday while the list starts at 0.
  const weekday = WEEKDAYS_SHORT[isoWeekdayOf(nskDayKey(at)) - 1] ?? '';
  return `${capitalize(weekday)}, ${nskShortDayText(at)} · ${fmtMinutes(nskMinuteOfDay(at))}`;
}
