import { staffApi, withToken } from '@/features/staff/api/staff-call';

export const fetchBroadcasts = withToken(staffApi.broadcasts);
export const createBroadcast = withToken(staffApi.createBroadcast);
export const cancelBroadcast = withToken(staffApi.cancelBroadcast);
export const previewBroadcast = withToken(staffApi.previewBroadcast);
export const cancelBroadcastSeries = withToken(staffApi.cancelSeries);
export const fetchBroadcastStats = withToken(staffApi.broadcastStats);

export const fetchTemplates = withToken(staffApi.templates);
export const createTemplate = withToken(staffApi.createTemplate);
export const updateTemplate = withToken(staffApi.updateTemplate);
export const deleteTemplate = withToken(staffApi.deleteTemplate);
