/*
 * Checks the booking state machine, the slot labels and the notices sent to riders. Actions run
 * against the fixed clock NOW, so the limits of time can be hit exactly. One table lists the
 * changes that an allowed action makes, the next the reason given for each refusal. The Russian
 * notices are compared in full, so any change of wording has to be made here as well.
 */
import { describe, expect, it } from 'vitest';
import {
  applyBookingAction,
  type Booking,
  type BookingAction,
  FINAL_BOOKING_STATUSES,
  nskSlotLabel,
} from './booking-machine';
import { bookingNotification } from './booking-notices';
import { nskMoment } from './park-time';

/**
 * 9 * 60 + 5 is 545 minutes after midnight in park time. The one-digit minute shows that labels
 * pad it, as in 09:05.
 */
const SLOT = nskMoment('2029-03-05', 9 * 60 + 5);
/**
 * One hour before the slot, so a reschedule to SLOT + 1 still lies ahead while a no-show at SLOT
 * comes too early.
 */
const NOW = SLOT - 3_600_000;

/**
 * Carries a `rejectReason` although it is pending, so the rows show what becomes of it: confirming
 * leaves it alone, rescheduling sets it to null.
 */
const pending: Booking = {
  status: 'pending',
  slotAt: SLOT,
  slotLabel: 'Пн, 5 мар · 09:05',
  rejectReason: 'занято',
  rescheduledFrom: null,
  updatedAt: 1,
};
const confirmed: Booking = { ...pending, status: 'confirmed' };
/**
 * Moves the slot by a single millisecond. The spaces around the label must be gone from the
 * result.
 */
const later: BookingAction = { type: 'reschedule', slotAt: SLOT + 1, slotLabel: ' Вт ' };

describe('an action that is possible', () => {
  // Each row names only the fields that change; the others must stay as they were. A bicycle takes
  // two UTF-16 units, so 200 of them make 400, the same number as the longest reason in the ticket
  // schema, and the spaces around them are trimmed. A report is accepted with `done` but leaves no
  // trace in the booking. A no-show is possible from the very instant of the slot, and for a
  // booking without one.
  it.each<[string, Booking, BookingAction, Partial<Booking>]>([
    ['confirm', pending, { type: 'confirm' }, { status: 'confirmed' }],
    [
      'confirm for longer',
      pending,
      { type: 'confirm', durationMin: 480 },
      { status: 'confirmed', durationMin: 480 },
    ],
    [
      'reject',
      confirmed,
      { type: 'reject', reason: ` ${'🚲'.repeat(200)} ` },
      { status: 'rejected', rejectReason: '🚲'.repeat(200) },
    ],
    [
      'reschedule',
      pending,
      later,
      {
        status: 'confirmed',
        slotAt: SLOT + 1,
        slotLabel: 'Вт',
        rescheduledFrom: SLOT,
        rejectReason: null,
      },
    ],
    ['finish', confirmed, { type: 'done' }, { status: 'done' }],
    ['finish with a report', confirmed, { type: 'done', report: 'ок' }, { status: 'done' }],
    ['miss', { ...confirmed, slotAt: NOW }, { type: 'noShow' }, { status: 'no_show' }],
    [
      'miss without a slot',
      { ...confirmed, slotAt: null },
      { type: 'noShow' },
      { status: 'no_show' },
    ],
    ['cancel', pending, { type: 'cancelByRider' }, { status: 'cancelled' }],
  ])('%s', (_, booking, action, changes) => {
    // The whole booking is compared, so a change that the row does not name fails too.
    const next = { ...booking, ...changes, updatedAt: NOW };
    expect(applyBookingAction(booking, action, NOW)).toEqual({ ok: true, next });
  });
});

describe('an action that is refused', () => {
  // `constructor` is a property that plain objects inherit, so looking up an action by name must
  // not mistake it for a known one. The row with 481 minutes on the booking shows that the stored
  // duration is checked when the action brings none. A new slot must be later than now, as one
  // equal to NOW is refused. Reasons, labels and reports are judged after trimming: ` я ` counts
  // as one letter and is too short, while `ок` passes above.
  it.each<[string, Booking, BookingAction, string]>([
    ['confirming twice', confirmed, { type: 'confirm' }, 'invalid_transition'],
    ['an unknown action', pending, { type: 'constructor' } as never, 'invalid_transition'],
    ['too short a visit', pending, { type: 'confirm', durationMin: 4 }, 'invalid_duration'],
    ['too long a visit', { ...pending, durationMin: 481 }, { type: 'confirm' }, 'invalid_duration'],
    ['no reason', pending, { type: 'reject', reason: '  ' }, 'invalid_reason'],
    ['a long reason', pending, { type: 'reject', reason: '🚲'.repeat(201) }, 'invalid_reason'],
    ['a slot that is now', pending, { ...later, slotAt: NOW } as BookingAction, 'invalid_slot'],
    [
      'a slot without a label',
      pending,
      { ...later, slotLabel: ' ' } as BookingAction,
      'invalid_slot',
    ],
    ['finishing what was not confirmed', pending, { type: 'done' }, 'invalid_transition'],
    ['a report of one letter', confirmed, { type: 'done', report: ' я ' }, 'invalid_report'],
    ['a miss before its time', confirmed, { type: 'noShow' }, 'too_early'],
  ])('%s', (_, booking, action, reason) => {
    expect(applyBookingAction(booking, action, NOW)).toEqual({ ok: false, reason });
  });

  // A final status must refuse all six actions listed here. Only `ok` is compared, so the reason
  // for the refusal is left open.
  it.each(FINAL_BOOKING_STATUSES)('anything after %s', (status) => {
    const actions: BookingAction[] = [
      { type: 'confirm' },
      { type: 'reject', reason: 'нет' },
      later,
      { type: 'done' },
      { type: 'noShow' },
      { type: 'cancelByRider' },
    ];
    for (const action of actions) {
      expect(applyBookingAction({ ...pending, status }, action, NOW).ok).toBe(false);
    }
  });
});

// Hours and minutes have two digits but the day of the month does not, and 00:00 belongs to the
// day that it opens.
it('labels a slot in park time', () => {
  expect(nskSlotLabel(SLOT)).toBe('Пн, 5 мар · 09:05');
  expect(nskSlotLabel(nskMoment('2029-03-11', 0))).toBe('Вс, 11 мар · 00:00');
});

describe('what the rider is told', () => {
  // Clears `rejectReason`, since the shared booking holds `занято` and the row without a reason
  // would otherwise risk picking it up. Where there is no notice, the result is undefined.
  const told = (action: BookingAction, change: Partial<Booking> = {}) =>
    bookingNotification(action, { ...confirmed, rejectReason: null, ...change })?.text;

  // A blank label drops out of the sentence along with the words that lead up to it. The reason
  // may come from the action or, when that is empty, from the booking. `Уехали!` keeps its own
  // mark, whereas `Нет запчастей` gets a full stop.
  it.each<[string, BookingAction, Partial<Booking>, string]>([
    [
      'confirmed',
      { type: 'confirm' },
      {},
      'Техник ждёт вас: Пн, 5 мар · 09:05. Если планы поменяются, отмените запись в приложении — время освободится для других.',
    ],
    [
      'confirmed without a slot',
      { type: 'confirm' },
      { slotLabel: ' ' },
      'Техник ждёт вас. Если планы поменяются, отмените запись в приложении — время освободится для других.',
    ],
    [
      'rejected',
      { type: 'reject', reason: 'Нет запчастей' },
      { slotLabel: '' },
      'Техник не сможет принять вас в выбранное время. Причина: Нет запчастей. Выберите другое время в приложении.',
    ],
    [
      'rejected with a full sentence',
      { type: 'reject', reason: '' },
      { rejectReason: 'Уехали!' },
      'Техник не сможет принять вас Пн, 5 мар · 09:05. Причина: Уехали! Выберите другое время в приложении.',
    ],
    [
      'rejected without a reason',
      { type: 'reject', reason: '' },
      {},
      'Техник не сможет принять вас Пн, 5 мар · 09:05. Выберите другое время в приложении.',
    ],
    [
      'moved',
      later,
      { rescheduledFrom: SLOT, slotLabel: 'Вт' },
      'Техник перенёс ваш приём с Пн, 5 мар · 09:05 на Вт. Если так неудобно, нажмите «Не подходит» и выберите другое время.',
    ],
    [
      'missed',
      { type: 'noShow' },
      { slotLabel: '' },
      'Похоже, не получилось прийти на приём. Запишитесь на удобное время в приложении — техник посмотрит байк.',
    ],
  ])('%s', (_, action, change, text) => {
    expect(told(action, change)).toBe(text);
  });

  it('is nothing about their own step, and never too long', () => {
    expect(told({ type: 'cancelByRider' })).toBeUndefined();
    // Array.from counts code points, so a bicycle is one character here, though `length` would
    // count two. The text is cut to 1000 including the ellipsis, and a whole bicycle must stand
    // before it: a cut by UTF-16 units could leave half a pair.
    const long = told({ type: 'confirm' }, { slotLabel: '🚲'.repeat(2000) }) ?? '';
    expect(Array.from(long)).toHaveLength(1000);
    expect(long.endsWith('🚲…')).toBe(true);
  });
});
