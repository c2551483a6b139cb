/**
 * Names the workshop hours paths; `workshopDayPath` puts an encoded day where the pattern has
 * `:day`.
 */
export const WORKSHOP_HOURS_PATHS = {
  hours: '/admin/workshop-hours',
  week: '/admin/workshop-hours/week',
  day: '/admin/workshop-hours/days/:day',
} as const;

export function workshopDayPath(day: string) {
  return `/admin/workshop-hours/days/${encodeURIComponent(day)}`;
}
