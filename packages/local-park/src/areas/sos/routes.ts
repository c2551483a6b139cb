/*
 * Registers the POST with which a rider raises an SOS call and the GET with which staff list
 * calls. Both work on the park's one shared list: the POST puts the new call at its head, tells
 * the staff and replies, and the GET narrows the list by status, cuts a page and joins each
 * rider's brief to it. The guards run first in both, so a caller without the role changes and
 * reads nothing.
 */
import { randomUUID } from 'node:crypto';
import { SOS_PATHS } from '@tavo/contract/sos';
import {
  NewSosRequest,
  RiderSos,
  type StaffSos,
  StaffSosPage,
  StaffSosQuery,
} from '@tavo/contract/schemas/sos';
import { riderOf, staffOf } from '../../server/guard';
import type { Park } from '../../park';
import { toStaff } from '../../telling/events';
import type { Routes } from '../../area';
import { riderBrief } from '../../records/profile';
import { pageOf } from '../../server/paging';
import { pushTo } from '../../telling/pushes';
import { addFeedItem } from '../../telling/staff-feed';
import { type SosCall, sosCalls } from './records';

export const sosRoutes: Routes = (app, park) => {
  app.post(
    SOS_PATHS.mine,
    { schema: { body: NewSosRequest, response: { 200: RiderSos } } },
    async (request) => {
      const { id: riderId, rider } = riderOf(park, request);
      // A place may come without coordinates: a body with only a geoStatus of 'denied' is stored
      // with lat, lon and accuracyM as null, not left undefined.
      const { geoStatus, lat = null, lon = null, accuracyM = null } = request.body;
      const raised: RiderSos = {
        id: randomUUID(),
        geoStatus,
        lat,
        lon,
        accuracyM,
        createdAt: park.clock.now(),
        status: 'new',
        statusUpdatedAt: null,
      };
      // The call's time is the current clock, so the head of the list is its right place in
      // newest-first order. The stored copy gets the riderId that the reply leaves out.
      sosCalls(park).unshift({ ...raised, riderId });
      tellOfCall(park, raised.id, riderId, rider.name);
      return raised;
    },
  );

  app.get(
    SOS_PATHS.staff,
    { schema: { querystring: StaffSosQuery, response: { 200: StaffSosPage } } },
    async (request) => {
      staffOf(park, request, 'handleSos');
      const { status, ...query } = request.query;
      // Without a status in the query every call passes.
      const calls = sosCalls(park).filter((call) => !status || call.status === status);
      // The page is cut after the filter, so it is filled with matching calls only, and before the
      // mapping, so riderBrief runs just for the calls shown.
      const { items, nextCursor } = pageOf(calls, query);
      return { items: items.map((call) => forStaff(park, call)), nextCursor };
    },
  );
};

/**
 * Reaches staff in three ways: an event for open streams, a feed item that keeps the rider's id
 * and name, and a push to those with the handleSos right.
 */
function tellOfCall(park: Park, id: string, riderId: string, name: string) {
  const title = 'Вызов SOS';
  park.events.send(toStaff, 'sos.created', { id });
  addFeedItem(park, { kind: 'sos_new', title, text: name, ref: { kind: 'sos', id }, riderId });
  const push = { title, text: 'Клиенту нужна помощь', route: 'staff-sos', id } as const;
  pushTo(park, park.accounts.staffWho('handleSos'), push);
}

function forStaff(park: Park, call: SosCall): StaffSos {
  return {
    ...call,
    firstHandledAt: null,
    handledBy: null,
    rider: riderBrief(park, call.riderId),
    crm: null,
  };
}
