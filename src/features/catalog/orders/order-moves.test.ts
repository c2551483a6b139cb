/*
 * Checks moving an order to another day and pickup window: what is offered, how a draft starts,
 * how it changes with time, and what is sent. The clock is passed in as a moment, so each case
 * picks its own hour on Wednesday, 11 March 2026, in the park's time.
 */
import { nskMoment } from '@tavo/domain/park-time';
import { expect, it } from 'vitest';
import { WEDNESDAY_MORNING } from '../booking/catalog-testing';
import {
  moveDays,
  moveDraftOf,
  movePatch,
  moveSlots,
  moveStillOpen,
  moveWithDay,
} from './order-moves';

/**
 * The second argument is minutes from midnight, so 24 gives the start of the next day.
 */
const wednesdayAt = (hour: number) => nskMoment('2026-03-11', hour * 60);
const order = { startDate: '2026-03-11', pickupSlot: '12:00-15:00' };

it('offers only days and windows that can still be had', () => {
  const days = moveDays(wednesdayAt(19)).map(({ label }) => label);
  // At 19 today is closed already, and the weekend of 14 and 15 March is left out.
  expect(days.slice(0, 3)).toEqual(['завтра', 'пт, 13 мар', 'пн, 16 мар']);
  expect(moveSlots('2026-03-11', wednesdayAt(16))).toHaveLength(1);
  expect(moveSlots('2026-03-14', WEDNESDAY_MORNING)).toEqual([]);
});

// At 16 the day is still open but its 12–15 window isn't, so only the slot is lost. At 19 the day
// is closed too: the draft goes to the next open day, where the window fits again.
it.each([
  [10, { day: '2026-03-11', slot: '12:00-15:00' }],
  [16, { day: '2026-03-11', slot: null }],
  [19, { day: '2026-03-12', slot: '12:00-15:00' }],
])("starts the move of today's order at %i o'clock", (hour, draft) => {
  expect(moveDraftOf(order, wednesdayAt(hour))).toEqual(draft);
});

it('drops a window that has passed on the chosen day', () => {
  const draft = { day: '2026-03-12', slot: '12:00-15:00' };
  expect(moveWithDay(draft, '2026-03-13', wednesdayAt(16)).slot).toBe('12:00-15:00');
  expect(moveWithDay(draft, '2026-03-11', wednesdayAt(16)).slot).toBeNull();
});

it('forgets a day and a window that pass while the sheet is open', () => {
  const draft = { day: '2026-03-11', slot: '12:00-15:00' };
  // At 14 the draft stands, at 15 its window is over, and at midnight its day is. Unlike a new
  // draft, an open one isn't moved to the next day by itself.
  const hours = [14, 15, 24].map((hour) => moveStillOpen(draft, wednesdayAt(hour)));
  expect(hours).toEqual([draft, { day: '2026-03-11', slot: null }, { day: null, slot: null }]);
});

it('sends day and window together, and only when one of them moved', () => {
  expect(movePatch(order, { day: '2026-03-11', slot: '12:00-15:00' })).toBeNull();
  expect(movePatch(order, { day: '2026-03-12', slot: null })).toBeNull();
  // An order without a window differs from any chosen one, so both fields go out even though the
  // day is the same.
  expect(
    movePatch({ startDate: '2026-03-11' }, { day: '2026-03-11', slot: '12:00-15:00' }),
  ).toEqual(order);
});
