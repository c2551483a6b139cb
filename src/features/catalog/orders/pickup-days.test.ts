/*
 * Checks the pickup calendar at fixed moments passed in as `now`, so the results don't depend on
 * the clock or the time zone of the machine. The cases follow a choice through: the days offered,
 * the windows of a day, a window kept over a change of day, and the line written for both.
 */
import { describe, expect, it } from 'vitest';
import {
  firstOpenDay,
  pickupDayChips,
  pickupSlotChips,
  pickupText,
  slotForDay,
} from './pickup-days';

/** A moment of March 2026 in park time. */
const park = (day: number, hour: number, minute = 0) => Date.UTC(2026, 2, day, hour - 7, minute);

describe('pickup days', () => {
  it('starts with today in the park, whatever the day is elsewhere', () => {
    // 23:30 UTC on 9 March is 06:30 on the 10th in the park, seven hours ahead.
    const chips = pickupDayChips(Date.UTC(2026, 2, 9, 23, 30));
    expect(chips).toHaveLength(14);
    expect(chips.slice(0, 5)).toEqual([
      { iso: '2026-03-10', label: 'сегодня', closed: null, a11y: 'сегодня' },
      { iso: '2026-03-11', label: 'завтра', closed: null, a11y: 'завтра' },
      { iso: '2026-03-12', label: 'чт, 12 мар', closed: null, a11y: 'чт, 12 мар' },
      { iso: '2026-03-13', label: 'пт, 13 мар', closed: null, a11y: 'пт, 13 мар' },
      { iso: '2026-03-14', label: 'сб, 14 мар', closed: 'dayOff', a11y: 'сб, 14 мар, выходной' },
    ]);
  });

  it('closes today with its last window', () => {
    expect(firstOpenDay(park(11, 16, 59))).toBe('2026-03-11');
    expect(pickupDayChips(park(11, 17))[0]).toMatchObject({
      closed: 'over',
      a11y: 'сегодня, выдача на сегодня закончилась',
    });
    expect(firstOpenDay(park(11, 17))).toBe('2026-03-12');
    // 13 March is a Friday, so once it is over the weekend is passed by and Monday the 16th comes
    // next.
    expect(firstOpenDay(park(13, 17))).toBe('2026-03-16');
  });
});

it('offers a window until it ends', () => {
  // The end of a window is exclusive: at noon sharp 09:00-12:00 is already over.
  const windows = pickupSlotChips('2026-03-11', park(11, 12));
  expect(windows.map(({ open }) => open)).toEqual([false, true, true]);
  expect(windows[0]).toMatchObject({
    id: '09:00-12:00',
    note: 'уже прошло',
    a11y: '09:00–12:00, уже прошло',
  });
  expect(pickupSlotChips('2026-03-14', park(11, 12))).toEqual([]);
  expect(pickupSlotChips(null, park(11, 12))).toEqual([]);
});

it('keeps a chosen window while the new day still has it', () => {
  const noon = park(11, 12);
  // At noon on the 11th this window lies ahead on the 12th, has ended on the 11th, and doesn't
  // exist on Sunday the 15th.
  const keptOn = (day: string) => slotForDay('09:00-12:00', day, noon);
  expect(['2026-03-12', '2026-03-11', '2026-03-15'].map(keptOn)).toEqual([
    '09:00-12:00',
    null,
    null,
  ]);
});

it.each([
  ['2026-06-05', '09:00-12:00', 'пт 5 июн, 09:00–12:00'],
  ['2026-06-05', null, 'пт 5 июн'],
  ['2026-06-05', 'утром', 'пт 5 июн'],
  ['2026-02-30', undefined, '2026-02-30'],
])('writes %s %s as %s', (day, slot, text) => {
  expect(pickupText(day, slot)).toBe(text);
});
