/*
 * Lets staff with the sendBroadcast right list, preview, create, cancel and measure broadcasts.
 * Preview and creation read the body through the same inputOf, and the preview counts with the
 * same recipientsOf that the sending uses. The records do the actual work; the handlers check
 * rights and state first and write the audit after a change.
 */
import { BROADCAST_PATHS } from '@tavo/contract/broadcasts';
import {
  AdminBroadcast,
  AdminBroadcastPage,
  BroadcastBody,
  BroadcastPreview,
  BroadcastQuery,
  BroadcastStats,
  SeriesCancelled,
} from '@tavo/contract/schemas/broadcasts';
import { EmptyRecord } from '@tavo/contract/schemas/common';
import { IdParams } from '@tavo/contract/schemas/staff-riders';
import { validateBroadcastInputV2 } from '@tavo/domain/broadcasts';
import type { Routes } from '../../area';
import { staffOf } from '../../server/guard';
import { pageOf } from '../../server/paging';
import { pattern } from '../../server/pattern';
import { found, Refusal, valid } from '../../server/refusal';
import { writeAudit } from '../../telling/audit';
import { allowsPush, pushDevicesOf } from '../../telling/pushes';
import { recipientsOf } from './audiences';
import { broadcastsOf, cancelBroadcast, createBroadcast, noticesOf } from './records';

export const broadcastRoutes: Routes = (app, park) => {
  // Validated against the park's clock, not the machine's, so a moved clock also moves what counts
  // as past.
  const inputOf = (body: BroadcastBody) => valid(validateBroadcastInputV2(body, park.clock.now()));
  // found() turns an unknown id into a refusal, so callers get a record for sure.
  const byId = (id: string) => found(broadcastsOf(park).find((one) => one.id === id));

  app.get(
    BROADCAST_PATHS.list,
    { schema: { querystring: BroadcastQuery, response: { 200: AdminBroadcastPage } } },
    async (request) => {
      staffOf(park, request, 'sendBroadcast');
      const { state } = request.query;
      // Without a state in the query, broadcasts of every state are listed.
      return pageOf(
        broadcastsOf(park).filter((one) => !state || one.state === state),
        request.query,
      );
    },
  );

  app.post(
    BROADCAST_PATHS.preview,
    { schema: { body: BroadcastBody, response: { 200: BroadcastPreview } } },
    async (request) => {
      staffOf(park, request, 'sendBroadcast');
      const input = inputOf(request.body);
      const riders = recipientsOf(park, input);
      // A part of the recipients: those who allow pushes of this kind and have at least one device
      // for them.
      const pushable = riders.filter(
        (rider) => allowsPush(rider, input.advertising) && pushDevicesOf(park, rider).length > 0,
      );
      return { recipients: riders.length, pushable: pushable.length };
    },
  );

  app.post(
    BROADCAST_PATHS.list,
    { schema: { body: BroadcastBody, response: { 200: AdminBroadcast } } },
    async (request) => {
      const member = staffOf(park, request, 'sendBroadcast');
      // One without a sendAt has gone out by the time this returns, so the answer can already show
      // it as sent. For a series, the answer and the audit entry are about the first send.
      const broadcast = createBroadcast(park, inputOf(request.body));
      const { id, title, audience } = broadcast;
      writeAudit(park, member, 'broadcast.create', { details: { id, title, audience } });
      return broadcast;
    },
  );

  app.post(
    pattern(BROADCAST_PATHS.cancel(':id')),
    { schema: { params: IdParams, body: EmptyRecord, response: { 200: AdminBroadcast } } },
    async (request) => {
      const member = staffOf(park, request, 'sendBroadcast');
      const broadcast = byId(request.params.id);
      // The code follows the state: already_sent or already_cancelled.
      if (broadcast.state !== 'scheduled') throw new Refusal(409, `already_${broadcast.state}`);
      cancelBroadcast(park, broadcast);
      writeAudit(park, member, 'broadcast.cancel', { details: { id: broadcast.id } });
      return broadcast;
    },
  );

  app.post(
    pattern(BROADCAST_PATHS.cancelSeries(':id')),
    { schema: { params: IdParams, body: EmptyRecord, response: { 200: SeriesCancelled } } },
    async (request) => {
      const member = staffOf(park, request, 'sendBroadcast');
      // The id here is that of the series, not of a broadcast. Single sends have no seriesId and
      // so never match.
      const series = broadcastsOf(park).filter(({ seriesId }) => seriesId === request.params.id);
      // An empty list has no first element, so an unknown series is refused.
      const { seriesId } = found(series[0]);
      // Sends that have gone out or were cancelled before stay as they are.
      const waiting = series.filter(({ state }) => state === 'scheduled');
      for (const broadcast of waiting) cancelBroadcast(park, broadcast);
      // With nothing left to cancel, the answer is cancelled: 0 and no audit entry is written.
      if (waiting.length > 0)
        writeAudit(park, member, 'broadcast.cancel', { details: { seriesId } });
      return { cancelled: waiting.length };
    },
  );

  app.get(
    pattern(BROADCAST_PATHS.stats(':id')),
    { schema: { params: IdParams, response: { 200: BroadcastStats } } },
    async (request) => {
      staffOf(park, request, 'sendBroadcast');
      const broadcast = byId(request.params.id);
      // Counts the notices marked read, while reached is the number fixed at sending, or 0 before
      // that.
      const viewed = noticesOf(park, broadcast).filter(({ read }) => read).length;
      // A broadcast has no button to tap.
      return { id: broadcast.id, reached: broadcast.recipients ?? 0, viewed, ctaClicks: 0 };
    },
  );
};
