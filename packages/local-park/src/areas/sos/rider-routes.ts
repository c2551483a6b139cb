/*
 * Lets a rider raise an SOS call and page through their own calls. A POST passes the rider guard
 * and then the quota, and only after that is the call stored and the staff told by event, feed
 * item and push. Both replies are cut down by forRider, so the fields about its handling stay with
 * the staff.
 */
import { PageQuery } from '@tavo/contract/schemas/common';
import { NewSosRequest, RiderSos, RiderSosPage } from '@tavo/contract/schemas/sos';
import { SOS_PATHS } from '@tavo/contract/sos';
import type { Routes } from '../../area';
import type { Park } from '../../park';
import { riderOf } from '../../server/guard';
import { pageOf } from '../../server/paging';
import { createQuota } from '../../server/quota';
import { Refusal } from '../../server/refusal';
import { toStaff } from '../../telling/events';
import { pushTo } from '../../telling/pushes';
import { addFeedItem } from '../../telling/staff-feed';
import { addCall, type SosCall, sosCalls } from './records';

const CALLS_MAX = 5;
const CALLS_WINDOW_SEC = 600;

export const riderRoutes: Routes = (app, park) => {
  // Made once when the routes are registered, so all requests share it; the counting goes by
  // account id.
  const quota = createQuota(park.clock, CALLS_MAX, CALLS_WINDOW_SEC);

  app.post(
    SOS_PATHS.mine,
    { schema: { body: NewSosRequest, response: { 200: RiderSos } } },
    async (request) => {
      const account = riderOf(park, request);
      // Taken before the call is stored, so a refused request leaves no record and alerts nobody.
      // A sixth call within 600 seconds gets a 429 with the seconds left to wait.
      const retryAfterSec = quota.take(account.id);
      if (retryAfterSec > 0) throw new Refusal(429, 'rate_limited', { retryAfterSec });
      const call = addCall(park, account, request.body);
      tellOfCall(park, call, account.rider.name);
      return forRider(call);
    },
  );

  app.get(
    SOS_PATHS.mine,
    { schema: { querystring: PageQuery, response: { 200: RiderSosPage } } },
    async (request) => {
      const { id } = riderOf(park, request);
      const own = sosCalls(park).filter(({ riderId }) => riderId === id);
      return pageOf(own.map(forRider), request.query);
    },
  );
};

/**
 * The three named fields are picked out only to keep them from the rest, which is what the rider
 * gets.
 */
const forRider = ({ riderId, firstHandledAt, handledBy, ...shown }: SosCall): RiderSos => shown;

/**
 * The event and the push carry the call's id and no name; the rider's name goes into the feed item
 * alone. The push is sent to the staff chosen by the handleSos right.
 */
function tellOfCall(park: Park, { id, riderId }: SosCall, name: string) {
  const title = 'Вызов SOS';
  park.events.send(toStaff, 'sos.created', { id });
  addFeedItem(park, { kind: 'sos_new', title, text: name, ref: { kind: 'sos', id }, riderId });
  const push = { title, text: 'Клиенту нужна помощь', route: 'staff-sos', id } as const;
  pushTo(park, park.accounts.staffWho('handleSos'), push);
}
