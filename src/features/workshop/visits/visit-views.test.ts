/*
 * Checks the functions that turn tickets, the booking grid and errors into what the rider reads.
 * The cases sit on the edges: the minute a notice ends, two steps at one moment, days without a
 * free time. Moments come from march and tickets from ticketOf, whose booking was last updated on
 * the 11th at 10:00.
 */
import type { RiderTicketEvent } from '@tavo/contract/schemas/tickets';
import { expect, it } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { bikeChoice } from './booking-form-view';
import { bookingGrid, emptyDayText, openDay, pickedTime } from './booking-grid';
import { timelineRows } from './timeline-rows';
import { march, ticketOf } from './visit-testing';
import { activeTicket, rejectedNotice } from './visit-views';
import { workshopFailure } from './visits-failure';

it('takes no older ticket for the open one', () => {
  // The list is newest first: the closed ticket in front hides the pending one behind it.
  expect(activeTicket([ticketOf({ status: 'done' }), ticketOf()])).toBeNull();
});

// The notice lasts a day from the 11th at 10:00, so it is told on the 12th at 9:59 and no longer
// at 10:00. In the last row the refused time itself has come. A reason that already ends in a mark
// gets no full stop.
it.each([
  ['Занято', march(12, 9, 59), march(13, 11), 'Причина: Занято. Выберите'],
  ['Занято!', march(11, 12), march(13, 11), 'Причина: Занято! Выберите'],
  ['Занято', march(12, 10), march(13, 11), undefined],
  ['Занято', march(11, 12), march(11, 12), undefined],
])(
  'tells of the refusal "%s" for a day, and not past its time',
  (rejectReason, now, slotAt, told) => {
    const notice = rejectedNotice([ticketOf({ status: 'rejected', rejectReason, slotAt })], now);
    expect(notice?.match(/Причина.*Выберите/)?.[0]).toBe(told);
  },
);

it('sorts the start of the repair in among the events', () => {
  const event = (kind: RiderTicketEvent['kind'], at: number, more = {}) => ({
    ...{ kind, at, slotAt: null, slotLabel: null, fromSlotLabel: null, text: null },
    ...more,
  });
  // These cover a move without labels, a reply of nothing but spaces, and a visit with both a move
  // and words to trim.
  const events = [
    event('rescheduled', march(11, 10)),
    event('replied', march(12, 11), { text: '  ' }),
    event('done', march(12, 12), { fromSlotLabel: 'А', slotLabel: 'Б', text: ' Колодки ' }),
  ];
  // The repair starts at the very moment of the reply, so its row is expected right after it.
  const repair = { repairStartedAt: march(12, 11), repairEndsAt: march(12, 11, 30) };
  const rows = timelineRows(ticketOf(repair, { events }));
  expect(rows?.map(({ time, title, detail }) => [time, title, detail])).toEqual([
    ['11 мар, 10:00', 'Техник перенёс приём', 'На —'],
    ['12 мар, 11:00', 'Техник ответил', null],
    ['12 мар, 11:00', 'Техник начал ремонт', 'Ориентировочное окончание: 12 мар, 11:30'],
    [
      '12 мар, 12:00',
      'Приём состоялся',
      'Перед этим техник перенёс приём с А на Б\nЧто сделал техник: Колодки',
    ],
  ]);
  expect(timelineRows(ticketOf(repair))).toBeNull();
});

it('explains each kind of day without a free time', () => {
  // Opening from minute 600 to 615 leaves room for one cell of 15 minutes, at 10:00. The busy
  // moment on the 12th therefore fills that whole day.
  const short = { isOpen: true, openMin: 600, closeMin: 615, note: null };
  const exceptions = [
    { ...short, day: '2026-03-12' },
    { ...short, day: '2026-03-16', isOpen: false, note: ' Отгул ' },
  ];
  const days = bookingGrid(march(11, 16, 20), [march(12, 10)], {
    week: [],
    exceptions,
    durationMin: 15,
  });
  // The slice covers the 10th to the 13th and then the 16th, as the weekend between them has no
  // place in this grid. Today is the 11th, and null stands for the 13th, which has free times.
  expect(days.slice(1, 6).map(emptyDayText)).toEqual([
    'На этот день время уже прошло.',
    expect.stringMatching(/^На сегодня запись закрыта/),
    'На этот день всё время занято — выберите другой день.',
    null,
    'Выходной — техник в этот день не принимает. Отгул',
  ]);
  // With nothing chosen the 13th opens, past the full 12th; a day the rider asks for opens even
  // when it is full.
  expect(openDay(days, null, null)?.key).toBe('2026-03-13');
  expect(openDay(days, '2026-03-12', null)?.key).toBe('2026-03-12');
  expect(pickedTime(days, '2026-03-12T10:00')).toBeNull();
});

it.each([
  [null, false, { isComplete: true }],
  [true, false, { isComplete: true, bike: { kind: 'rental' } }],
  [
    true,
    true,
    { isComplete: false, bike: expect.objectContaining({ kind: 'personal', model: 'U-5' }) },
  ],
  [false, false, { isComplete: false, bike: expect.objectContaining({ kind: 'personal' }) }],
])(
  'with a rental bike %s and the own one ticked %s, sends the right bike',
  (has, isOwn, choice) => {
    // The model is filled and isHuman is false in each row. The personal bikes stay incomplete all
    // the same, and the spaces around the model are trimmed.
    expect(bikeChoice(has, { isOwn, model: ' U-5 ', isHuman: false })).toEqual(choice);
  },
);

it('names the time before the bike when both were refused', () => {
  // The bike comes first in the list on purpose, to show that the order of the fields does not
  // decide the message.
  const fields = ['bike', 'slotAt'].map((field) => ({ field, code: 'invalid' }));
  const refusal = new ApiError(400, 'invalid', undefined, undefined, fields);
  expect(workshopFailure(refusal)).toMatch(/^Выбранное время/);
});
