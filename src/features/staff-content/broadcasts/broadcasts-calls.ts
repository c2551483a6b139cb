/*
 * Wraps the staff API's calls for broadcasts and reply templates in withToken, which supplies the
 * access token as the first argument. The two creating calls also go through a SendOnce, which
 * gets the request together with the means to find out whether the item already exists. The others
 * pass straight to the API.
 */
import type { BroadcastBody, ReplyTemplate } from '@tavo/contract/schemas/broadcasts';
import { hasFields, type SendOnce } from '@/core/send-once';
import { staffApi, withToken } from '@/features/staff/api/staff-call';
import { isSentBroadcast } from './sent-broadcast';

export const fetchBroadcasts = withToken(staffApi.broadcasts);
export const createBroadcast = withToken(
  (token, once: SendOnce, body: BroadcastBody, now: number) =>
    once.send({
      listed: null,
      load: async () => (await staffApi.broadcasts(token, null)).items,
      isSent: isSentBroadcast(body, now),
      send: () => staffApi.createBroadcast(token, body),
    }),
);
export const cancelBroadcast = withToken(staffApi.cancelBroadcast);
export const previewBroadcast = withToken(staffApi.previewBroadcast);
export const cancelBroadcastSeries = withToken(staffApi.cancelSeries);
export const fetchBroadcastStats = withToken(staffApi.broadcastStats);

export const fetchTemplates = withToken(staffApi.templates);
export const createTemplate = withToken(
  (
    token,
    once: SendOnce,
    draft: Pick<ReplyTemplate, 'title' | 'text'>,
    listed: readonly ReplyTemplate[] | null = null,
  ) =>
    once.send({
      listed,
      load: async () => (await staffApi.templates(token)).items,
      isSent: hasFields(draft),
      send: () => staffApi.createTemplate(token, draft),
    }),
);
export const updateTemplate = withToken(staffApi.updateTemplate);
export const deleteTemplate = withToken(staffApi.deleteTemplate);
