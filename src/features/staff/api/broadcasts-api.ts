/*
 * Builds the calls for broadcasts, broadcast series and reply templates. Calls that use the answer
 * name its fields in `keys`; the plain commands leave them out. Reading and creating share a path
 * for broadcasts and again for templates, and differ by the body.
 */
import { BROADCAST_PATHS } from '@tavo/contract/broadcasts';
import type {
  AdminBroadcast,
  AdminBroadcastPage,
  BroadcastBody,
  BroadcastPreview,
  BroadcastState,
  BroadcastStats,
  ReplyTemplatePage,
  SeriesCancelled,
  TemplateBody,
} from '@tavo/contract/schemas/broadcasts';
import type { Request } from '@/core/http/api-client';
import { withQuery } from '@/core/http/query';

export function createBroadcastsApi(request: Request) {
  return {
    // A null state leaves the filter out of the address.
    broadcasts: (accessToken: string, state: BroadcastState | null) =>
      request<AdminBroadcastPage>(withQuery(BROADCAST_PATHS.list, { state }), {
        accessToken,
        keys: ['items'],
      }),

    createBroadcast: (accessToken: string, body: BroadcastBody) =>
      request<AdminBroadcast>(BROADCAST_PATHS.list, { accessToken, body, keys: ['id', 'state'] }),

    // There is nothing to send, but the empty object still gives the request a body, unlike a
    // read.
    cancelBroadcast: (accessToken: string, broadcastId: string) =>
      request(BROADCAST_PATHS.cancel(broadcastId), { accessToken, body: {} }),

    // Takes the same body as `createBroadcast`, so a draft can be previewed exactly as it would be
    // sent.
    previewBroadcast: (accessToken: string, body: BroadcastBody) =>
      request<BroadcastPreview>(BROADCAST_PATHS.preview, {
        accessToken,
        body,
        keys: ['recipients', 'pushable'],
      }),

    // Takes the id of the series and not of one broadcast, and answers with `cancelled`.
    cancelSeries: (accessToken: string, seriesId: string) =>
      request<SeriesCancelled>(BROADCAST_PATHS.cancelSeries(seriesId), {
        accessToken,
        body: {},
        keys: ['cancelled'],
      }),

    broadcastStats: (accessToken: string, broadcastId: string) =>
      request<BroadcastStats>(BROADCAST_PATHS.stats(broadcastId), {
        accessToken,
        keys: ['reached', 'viewed'],
      }),

    // Asks for up to 200 templates in one request and takes no cursor, so callers get a single
    // page.
    templates: (accessToken: string) =>
      request<ReplyTemplatePage>(withQuery(BROADCAST_PATHS.templates, { limit: 200 }), {
        accessToken,
        keys: ['items'],
      }),

    createTemplate: (accessToken: string, body: TemplateBody) =>
      request(BROADCAST_PATHS.templates, { accessToken, body }),

    // Shares its path with `deleteTemplate`, so the explicit method decides which of the two
    // happens.
    updateTemplate: (accessToken: string, templateId: string, body: TemplateBody) =>
      request(BROADCAST_PATHS.template(templateId), { accessToken, method: 'PATCH', body }),

    deleteTemplate: (accessToken: string, templateId: string) =>
      request(BROADCAST_PATHS.template(templateId), { accessToken, method: 'DELETE' }),
  };
}
