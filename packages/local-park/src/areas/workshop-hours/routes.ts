/*
 * Lets staff with the `editWorkshopHours` right read and change the weekly hours and the
 * exceptions for single days. Each change is checked first, then replaces an array in the park's
 * schedule, and the answer is the whole fresh view, so a client needs no second read.
 */
import {
  WorkshopDayParams,
  WorkshopDayRequest,
  WorkshopHours,
  WorkshopWeekRequest,
} from '@tavo/contract/schemas/workshop-hours';
import { WORKSHOP_HOURS_PATHS } from '@tavo/contract/workshop-hours';
import { nskDayKey } from '@tavo/domain/park-time';
import {
  cleanNote,
  exceptionIssue,
  normalizeWeek,
  weekRowIssue,
} from '@tavo/domain/workshop-hours';
import type { Routes } from '../../area';
import { staffOf } from '../../server/guard';
import { fieldRefusal } from '../../server/refusal';
import { hoursView, schedule } from './records';

const response = { 200: WorkshopHours };

export const hoursRoutes: Routes = (app, park) => {
  // The exceptions without the given day; saving a day and deleting it both build on this.
  const otherDays = (day: string) => schedule(park).exceptions.filter((row) => row.day !== day);

  app.get(WORKSHOP_HOURS_PATHS.hours, { schema: { response } }, async (request) => {
    staffOf(park, request, 'editWorkshopHours');
    return hoursView(park);
  });

  app.put(
    WORKSHOP_HOURS_PATHS.week,
    { schema: { body: WorkshopWeekRequest, response } },
    async (request) => {
      staffOf(park, request, 'editWorkshopHours');
      const { week } = request.body;
      // One bad row refuses the whole request before anything is stored. Weekdays that the request
      // leaves out keep their hours, since the old rows follow the new ones below.
      const issue = week.map(weekRowIssue).find(Boolean);
      if (issue) throw fieldRefusal(issue, 'invalid');
      // Of two rows for a weekday the first counts.
      schedule(park).week = normalizeWeek([...week, ...schedule(park).week]);
      return hoursView(park);
    },
  );

  app.put(
    WORKSHOP_HOURS_PATHS.day,
    { schema: { params: WorkshopDayParams, body: WorkshopDayRequest, response } },
    async (request) => {
      staffOf(park, request, 'editWorkshopHours');
      // `note` comes last so that the cleaned text replaces the one from the body.
      const row = { ...request.params, ...request.body, note: cleanNote(request.body.note) };
      // The check gets today's day key from the park's clock, not from the machine's.
      const issue = exceptionIssue(row, nskDayKey(park.clock.now()));
      if (issue) throw fieldRefusal(issue, 'invalid');
      // The old row for the day goes out as the new one comes in, so saving a day twice leaves one
      // exception.
      schedule(park).exceptions = [...otherDays(row.day), row];
      return hoursView(park);
    },
  );

  app.delete(
    WORKSHOP_HOURS_PATHS.day,
    { schema: { params: WorkshopDayParams, response } },
    async (request) => {
      staffOf(park, request, 'editWorkshopHours');
      // Deleting a day that has no exception changes nothing and still answers with the view.
      schedule(park).exceptions = otherDays(request.params.day);
      return hoursView(park);
    },
  );
};
