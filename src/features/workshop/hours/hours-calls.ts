/*
 * Binds the hours endpoints to the staff token, so callers pass only the remaining arguments, such
 * as a day and its body.
 */
import { request } from '@/core/http/request';
import { withToken } from '@/features/staff/api/staff-call';
import { createHoursApi } from './hours-api';

const api = createHoursApi(request);

export const fetchWorkshopHours = withToken(api.hours);
export const saveWorkshopWeek = withToken(api.saveWeek);
export const saveWorkshopDay = withToken(api.saveDay);
export const removeWorkshopDay = withToken(api.removeDay);
