/*
 * Serves staff the client list and three kinds of card. Each handler asks `staffOf` for its
 * permission before looking anything up, then hands the work to a builder in a neighbouring
 * module. The full rider card and the CRM card also pass through `noteView`, which shares one
 * quota between them.
 */
import {
  ClientList,
  ClientListQuery,
  CrmIdParams,
  MirrorClientCard,
} from '@tavo/contract/schemas/staff';
import { AdminRiderCard, IdParams, RiderBasicCard } from '@tavo/contract/schemas/staff-riders';
import { ADMIN_PATHS } from '@tavo/contract/staff';
import type { Routes } from '../../area';
import type { Staff } from '../../records/accounts';
import { clientById, riderOfClient } from '../../records/clients';
import { riderById, staffOf } from '../../server/guard';
import { pattern } from '../../server/pattern';
import { createQuota } from '../../server/quota';
import { found } from '../../server/refusal';
import { writeAudit } from '../../telling/audit';
import { clientList } from './client-list';
import { crmCardOf } from './crm-card';
import { basicCardOf, riderCardOf } from './rider-cards';

const VIEW_NOTED_EVERY_SEC = 600;

export const cardRoutes: Routes = (app, park) => {
  // One take per key in 600 seconds. It is made once per park, outside the handlers, because a
  // quota made per request would forget earlier looks.
  const views = createQuota(park.clock, 1, VIEW_NOTED_EVERY_SEC);

  /** An open card loads again at every event, so a look at it sends none and is noted seldom. */
  function noteView(member: Staff, riderId: string | null, crmId?: string) {
    // The key falls back to the CRM id only when there is no rider, so one person's rider card and
    // CRM card, opened by the same member within ten minutes, leave one entry.
    if (views.take(`${member.id} ${riderId ?? crmId}`) > 0) return;
    writeAudit(park, member, 'client.view', { riderId, details: crmId ? { crmId } : null });
  }

  app.get(
    ADMIN_PATHS.clients,
    { schema: { querystring: ClientListQuery, response: { 200: ClientList } } },
    async (request) => {
      staffOf(park, request, 'viewRiders');
      return clientList(park, request.query);
    },
  );

  app.get(
    pattern(ADMIN_PATHS.rider(':id')),
    { schema: { params: IdParams, response: { 200: AdminRiderCard } } },
    async (request) => {
      const member = staffOf(park, request, 'viewRiders');
      const rider = riderById(park, request.params.id);
      noteView(member, rider.id);
      return riderCardOf(park, rider, member);
    },
  );

  app.get(
    pattern(ADMIN_PATHS.riderBasic(':id')),
    { schema: { params: IdParams, response: { 200: RiderBasicCard } } },
    async (request) => {
      staffOf(park, request, 'viewRiderBasic');
      return basicCardOf(park, riderById(park, request.params.id));
    },
  );

  app.get(
    pattern(ADMIN_PATHS.crmClient(':crmId')),
    { schema: { params: CrmIdParams, response: { 200: MirrorClientCard } } },
    async (request) => {
      const member = staffOf(park, request, 'viewRiders');
      const client = found(clientById(park, request.params.crmId));
      // A client without the app has no rider id, so the entry goes in with a null rider and is
      // told apart by `crmId`.
      noteView(member, riderOfClient(park, client)?.id ?? null, client.id);
      return crmCardOf(park, client);
    },
  );
};
