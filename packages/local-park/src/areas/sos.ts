/*
 * Takes SOS calls from riders and lists them for staff. A call is stored with the rider's id
 * alone, and the name, phone and bike are looked up in the accounts at each listing. The event
 * sent to staff carries just the call's id.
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
import { riderOf, staffOf } from '../accounts/guard';
import type { Park } from '../park';
import { toStaff } from '../events';
import type { Area } from '../server';

export interface SosCall extends RiderSos {
  riderId: string;
}

export const sos: Area = (app, park) => {
  app.post(
    SOS_PATHS.mine,
    { schema: { body: NewSosRequest, response: { 200: RiderSos } } },
    async (request) => {
      const { id: riderId } = riderOf(park, request);
      // Missing coordinates and accuracy become null, so a call without them is still stored.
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
      // Put at the front, so the list runs newest first. The rider's id goes into the stored copy
      // only; the answer to the rider leaves it out.
      park.sosCalls.unshift({ ...raised, riderId });
      park.events.send(toStaff, 'sos.created', { id: raised.id });
      return raised;
    },
  );

  app.get(
    SOS_PATHS.staff,
    { schema: { querystring: StaffSosQuery, response: { 200: StaffSosPage } } },
    async (request) => {
      staffOf(park, request, 'handleSos');
      const { status } = request.query;
      // Without a status in the query, every call passes.
      const calls = park.sosCalls.filter((call) => !status || call.status === status);
      // All matching calls go out on one page, so there is never a next cursor.
      return { items: calls.map((call) => forStaff(park, call)), nextCursor: null };
    },
  );
};

function forStaff(park: Park, call: SosCall): StaffSos {
  return {
    ...call,
    firstHandledAt: null,
    handledBy: null,
    rider: callerOf(park, call),
    crm: null,
  };
}

function callerOf(park: Park, { riderId }: SosCall): StaffSos['rider'] {
  const caller = park.accounts.byId(riderId);
  // A call whose account or rider card is gone stays in the list, with null for the rider.
  if (!caller?.rider) return null;
  const { name, riderCode, bikeId } = caller.rider;
  return { id: riderId, phone: caller.phone, name, riderCode, bikeId };
}
