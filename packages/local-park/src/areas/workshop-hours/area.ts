/*
 * Adds the opening hours to the park and seeds them with one closed day.
 */
import { addDaysKey, isoWeekdayOf, nskDayKey } from '@tavo/domain/park-time';
import { DEFAULT_CLOSE_MIN, DEFAULT_OPEN_MIN } from '@tavo/domain/workshop-hours';
import type { Area } from '../../area';
import { schedule } from './records';
import { hoursRoutes } from './routes';

export const workshopHours = {
  routes: [hoursRoutes],
  seed(park) {
    const today = nskDayKey(park.clock.now());
    // Lands on Thursday of the next ISO week, never today: from Monday (1) it adds 10 days, from
    // Thursday (4) 7, from Sunday (7) 4.
    const nextThursday = addDaysKey(today, 11 - isoWeekdayOf(today));
    schedule(park).exceptions = [
      {
        day: nextThursday,
        isOpen: false,
        openMin: DEFAULT_OPEN_MIN,
        closeMin: DEFAULT_CLOSE_MIN,
        note: 'Инвентаризация склада',
      },
    ];
  },
} satisfies Area;
