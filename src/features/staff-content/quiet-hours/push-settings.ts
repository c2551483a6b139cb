/*
 * Binds the quiet-hours calls to the shared `request` and wraps both with `withToken` for the
 * model.
 */
import { request } from '@/core/http/request';
import { withToken } from '@/features/staff/api/staff-call';
import { createStaffPushSettingsApi } from './push-settings-api';

const api = createStaffPushSettingsApi(request);

export const staffPushSettingsApi = { load: withToken(api.load), set: withToken(api.set) };
