/*
 * Holds each park's workshop schedule and builds the view of it that the routes answer with.
 */
import type { WorkshopHours } from '@tavo/contract/schemas/workshop-hours';
import { BOOKING_DEFAULT_DURATION_MIN } from '@tavo/domain/booking-machine';
import { nskDayKey } from '@tavo/domain/park-time';
import {
  DEFAULT_SCHEDULE,
  upcomingExceptions,
  type WorkshopSchedule,
} from '@tavo/domain/workshop-hours';
import { ownRecords } from '../../area';
import type { Park } from '../../park';

/**
 * The copy is shallow: `week` and `exceptions` may still be the arrays of the default, so replace
 * them rather than change them in place.
 */
export const schedule = ownRecords<WorkshopSchedule>(() => ({ ...DEFAULT_SCHEDULE }));

export function hoursView(park: Park): WorkshopHours {
  // Past exceptions stay in the record and are only left out of the view.
  const { week, exceptions } = schedule(park);
  return {
    week: [...week],
    exceptions: upcomingExceptions(exceptions, nskDayKey(park.clock.now())),
    durationMin: BOOKING_DEFAULT_DURATION_MIN,
  };
}
