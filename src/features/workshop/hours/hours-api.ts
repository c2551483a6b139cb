/*
 * Wraps the endpoints for reading the hours, saving the week, and saving or removing one special
 * day, all through a shared helper.
 */
import type {
  WorkshopDayRequest,
  WorkshopHours,
  WorkshopWeekRow,
} from '@tavo/contract/schemas/workshop-hours';
import { WORKSHOP_HOURS_PATHS, workshopDayPath } from '@tavo/contract/workshop-hours';
import type { Request, RequestOptions } from '@/core/http/api-client';

/** Every call answers with the whole of the hours. */
export function createHoursApi(request: Request) {
  // The keys come after the spread, so they apply whatever the options hold.
  const hours = (path: string, options: RequestOptions) =>
    request<WorkshopHours>(path, { ...options, keys: ['week', 'exceptions'] });

  return {
    hours: (accessToken: string) => hours(WORKSHOP_HOURS_PATHS.hours, { accessToken }),

    saveWeek: (accessToken: string, week: WorkshopWeekRow[]) =>
      hours(WORKSHOP_HOURS_PATHS.week, { method: 'PUT', accessToken, body: { week } }),

    // The day travels in the path; the body carries the rest of the row.
    saveDay: (accessToken: string, day: string, body: WorkshopDayRequest) =>
      hours(workshopDayPath(day), { method: 'PUT', accessToken, body }),

    removeDay: (accessToken: string, day: string) =>
      hours(workshopDayPath(day), { method: 'DELETE', accessToken }),
  };
}
