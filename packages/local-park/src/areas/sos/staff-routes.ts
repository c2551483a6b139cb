/*
 * Serves the staff's side of SOS: the list of calls, a single call and the step to another status.
 * Each route demands the handleSos right before it looks at a call. Replies are built by forStaff,
 * which joins the rider's brief and CRM details at the time of the request, so they show the
 * rider's present data and not that of the moment of the call. The step itself, with its events
 * and audit entry, is left to moveCall.
 */
import {
  type SosCrm,
  SosStatusRequest,
  StaffSos,
  StaffSosPage,
  StaffSosQuery,
} from '@tavo/contract/schemas/sos';
import { IdParams } from '@tavo/contract/schemas/staff-riders';
import { SOS_PATHS } from '@tavo/contract/sos';
import type { Routes } from '../../area';
import type { Park } from '../../park';
import { isRider } from '../../records/accounts';
import { clientOf } from '../../records/clients';
import { profileOf, riderBrief } from '../../records/profile';
import { staffOf } from '../../server/guard';
import { pageOf } from '../../server/paging';
import { pattern } from '../../server/pattern';
import { found } from '../../server/refusal';
import { moveCall, type SosCall, sosCalls } from './records';

export const staffRoutes: Routes = (app, park) => {
  // An id that matches no call ends in a 404 through found, so the handlers can rely on having a
  // call.
  const callById = (id: string) => found(sosCalls(park).find((call) => call.id === id));

  app.get(
    SOS_PATHS.staff,
    { schema: { querystring: StaffSosQuery, response: { 200: StaffSosPage } } },
    async (request) => {
      staffOf(park, request, 'handleSos');
      const { status, ...query } = request.query;
      const calls = sosCalls(park).filter((call) => !status || call.status === status);
      // Filter, page, then join: the cursor runs over the matching calls, and the lookups in
      // forStaff are made only for those on the page.
      const { items, nextCursor } = pageOf(calls, query);
      return { items: items.map((call) => forStaff(park, call)), nextCursor };
    },
  );

  app.get(
    pattern(SOS_PATHS.staffOne(':id')),
    { schema: { params: IdParams, response: { 200: StaffSos } } },
    async (request) => {
      staffOf(park, request, 'handleSos');
      return forStaff(park, callById(request.params.id));
    },
  );

  app.post(
    pattern(SOS_PATHS.status(':id')),
    { schema: { params: IdParams, body: SosStatusRequest, response: { 200: StaffSos } } },
    async (request) => {
      const member = staffOf(park, request, 'handleSos');
      const call = callById(request.params.id);
      // Changes the stored call in place, so the same reference serves for the reply with its new
      // status. A step that is not allowed throws a 409 here and no reply is built.
      moveCall(park, member, call, request.body.status);
      return forStaff(park, call);
    },
  );
};

function forStaff(park: Park, call: SosCall): StaffSos {
  return { ...call, rider: riderBrief(park, call.riderId), crm: crmOf(park, call.riderId) };
}

/**
 * Null is an expected answer in two cases: the call has outlived its rider's account, or the rider
 * has no client record. The staff still get the call itself in both.
 */
function crmOf(park: Park, riderId: string): SosCrm | null {
  const account = park.accounts.byId(riderId);
  if (!isRider(account)) return null;
  const client = clientOf(park, account);
  if (!client) return null;
  const { bikeId, bikeTitle, battery } = profileOf(park, account);
  return { fio: client.name, bikeTitle, modelId: bikeId, battery };
}
